// An empty source file for the target that builds the precompiled header.

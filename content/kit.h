#pragma once

// Includes everything that a drawing program needs.
#include "content/kit/Album.h"
#include "content/kit/Canvas.h"
#include "content/kit/Cards.h"
#include "content/kit/Controls.h"
#include "content/kit/Curtain.h"
#include "content/kit/Elements.h"
#include "content/kit/Palette.h"
#include "content/kit/Rules.h"
#include "content/kit/Shape.h"
#include "content/kit/SlotTitle.h"
#include "content/kit/Tones.h"

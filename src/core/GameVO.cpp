/*
 * Reads launch data through the shared readers, which tolerate missing keys and mixed types.
 */
#include "core/GameVO.h"

#include "core/Readers.h"

namespace core {

std::string GameVO::text(std::string_view key) const { return textOf(at(data, key)); }
double GameVO::number(std::string_view key) const { return numberOf(at(data, key)); }

}  // namespace core

#pragma once

#include <system_error>

namespace Engine {

/// Starts the program anew in place of this one, with the same arguments. Returns only when that fails.
std::error_code RestartProgram();

} // namespace Engine

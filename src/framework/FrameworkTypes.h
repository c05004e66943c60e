#pragma once

namespace Orvel::Template::Vizu {

/// Makes the classes of this library known to authored data.
void RegisterFrameworkTypes();

} // namespace Orvel::Template::Vizu

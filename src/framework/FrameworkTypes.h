#pragma once

namespace Orvel::Template::Vizu {

/// Makes the classes of this library known to authored data.
void RegisterFrameworkTypes();

// Its parts: each folder lists its own classes.
void RegisterLayoutTypes();
void RegisterSelectTypes();

} // namespace Orvel::Template::Vizu

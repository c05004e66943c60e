#pragma once

namespace Orvel::Template::Vizu {

/// Makes the classes of this library known to authored data.
void RegisterFrameworkTypes();

// Its parts, one a folder.
void RegisterPopUpTypes();
void RegisterSurveyTypes();

} // namespace Orvel::Template::Vizu

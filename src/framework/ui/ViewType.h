#pragma once
#include <initializer_list>
#include <string>
#include <string_view>

namespace Orvel::Template::Vizu {

/// Which view to build: the name of its template. Each kind of view declares its own.
struct ViewType {
    std::string value;
    friend bool operator==(const ViewType&, const ViewType&) = default;

    static const ViewType Empty, PrivacyPolicy, Settings, SettingsCompact, Survey, SimplePopUpView,
        SimplePopUpWithImage;
};
inline const ViewType ViewType::Empty{""};
inline const ViewType ViewType::PrivacyPolicy{"PrivacyPolicy"};
inline const ViewType ViewType::Settings{"Settings"};
inline const ViewType ViewType::SettingsCompact{"SettingsCompact"};
inline const ViewType ViewType::Survey{"Survey"};
inline const ViewType ViewType::SimplePopUpView{"SimplePopUpView"};
inline const ViewType ViewType::SimplePopUpWithImage{"SimplePopUpWithImage"};

/// Lets data name these view types, too. A library does it where it registers its classes.
void DeclareViewTypes(std::initializer_list<ViewType> viewTypes);
/// The declared view type of exactly this name, or Empty.
ViewType FindViewType(std::string_view name);

} // namespace Orvel::Template::Vizu

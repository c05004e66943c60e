#pragma once
#include "corvane/app/Application.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"

/// The scene "Toolkit", in which a finger reaches what the game itself doesn't show: build/test/yumbalo --scene
/// Toolkit. A row of buttons at its top opens the pages, one at a time. Page NAME is the template toolkit/NAME of
/// tests/content, and what only it needs is NAMEPage.cpp. One unit of its world is 100 pixels of a screen of 1280 by
/// 720.
namespace Toolkit {

/// In the order of their buttons.
inline constexpr const char* pages[] = {"Popups", "Survey", "Loading", "Campaign", "Tabs", "Grids",
                                        "Shapes", "Fader",  "Keys",    "Haptics",  "Ads",  "Rating"};

/// A page's file has one of these for its classes: `Toolkit::PageTypes<PopupsPage> types;`
template<class... T> struct PageTypes {
    PageTypes();
};
/// Lets a program find the scene, its classes and all else that lies in the tests' content.
void AddTo(Corvane::Application& application, const std::filesystem::path& testContent);

/// Adds a button to the column at the left; it goes with the page.
void AddAction(const std::string& caption, std::function<void()> action);
/// Says what has happened: at the bottom of the screen, in the log, and to the test that plays.
void Tell(const std::string& text);
/// All that was told since the last call.
std::vector<std::string> TakeStory();

// The middles of the buttons, in pixels from the top left of a screen of 1280 by 720.
constexpr float roomOfPage = 1280.f / std::size(pages);
constexpr Corvane::Vector2 PlaceOfPage(int index) { return {roomOfPage * (float(index) + 0.5f), 30}; }
constexpr Corvane::Vector2 PlaceOfAction(int index) { return {100, 100 + 56.f * float(index)}; }

void AddTypes(void (*registerTypes)());
template<class... T> PageTypes<T...>::PageTypes() { AddTypes(Corvane::Register<T...>); }

} // namespace Toolkit

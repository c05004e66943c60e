#pragma once
#include "corvane/core/Event.h"
#include "corvane/text/Font.h"

namespace Corvane {

/// A text that somebody reads, wherever it is: TextGraphic on a canvas, TextRenderer in the world.
class Label {
public:
    virtual ~Label() = default;

    TextStyle style;
    /// The `color` of the graphic or renderer that it is.
    virtual Color& Tint() = 0;

    const std::string& Text() const { return text; }
    void SetText(std::string newText);
    /// Shows the translation of a term.
    void SetTerm(std::string newTerm);
    /// Looks its term up, if it has one: when its data has been read, and when the language changes.
    void Translate();
    /// Puts another text wherever this one stands. The term stays, so it holds until the next translation.
    void Replace(std::string_view part, std::string_view with);
    /// After its term has been looked up.
    Event<> Translated;

    /// What the text takes up now: the width of its widest line, and its height.
    Vector2 RenderedSize() const { return Layout().extent; }
    /// How high it would be with lines of this width.
    float HeightAt(float width) const;
    /// Every letter at its place.
    const TextLayout& Layout() const;

protected:
    /// The room that it has.
    virtual Vector2 Box() const = 0;
    /// To be called when the data has been read. Throws when there is no font, so that a scene is refused at once.
    void Prepare();

    std::string text, term;

private:
    mutable TextLayout layout;
    mutable std::string layoutText; // what the layout was made for
    mutable TextStyle layoutStyle;
    mutable Vector2 layoutBox;
};

} // namespace Corvane

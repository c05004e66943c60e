/*
 * Draws shapes at once, into the active render texture or else into the camera picture that is
 * open. The target, viewport, matrix and material are kept per world, and setting them draws
 * nothing; each Draw reads them afresh. DrawOnTarget then picks the list and builds one matrix
 * from positions to pixels, and Brush turns the shape into triangles and flushes them. A
 * CameraPicture has to be alive for drawing without a render texture, and it puts the earlier
 * settings back when it ends.
 */
#include "corvane/graphics/Immediate.h"

#include "corvane/core/PerWorld.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/QuadIndices.h"
#include "corvane/math/MatrixTo.h"

#include <ranges>

namespace Corvane::Immediate {

namespace {

using Corner = DrawList::Corner;

// CameraPicture swaps these out as a whole. The target is kept apart from them, so it stays active
// when a camera's picture opens or closes.
struct Settings {
    std::optional<Rect> viewport;
    std::optional<Rect> view; // the positions that the viewport shows; its size may be negative
    std::vector<std::optional<Rect>> pushed;
    Ref<const Material> material;
};

// There is room for one set of outside settings, so one CameraPicture has to end before the next
// begins.
struct State {
    Ref<RenderTexture> target;
    Settings settings, outsideCamera;
    DrawList* screen = nullptr; // with the two below, while a camera's picture is open
    Rect cameraPart;
    Matrix worldToScreen;
};

Settings& Current() { return PerWorld<State>().settings; }

/// Turns shapes into triangles for a list that counts in pixels from the top left.
class Brush {
public:
    Brush(DrawList& list, const Matrix& toPixels, const Material* material)
        : list(list),
          toPixels(toPixels),
          tint(material ? material->values.color : Color::White) {
        if (material && material->mainTexture)
            texture = list.GetPainter().CreateTexture(material->mainTexture->Picture());
    }
    ~Brush() { list.Flush(); } // while the texture is still there

    /// What is left over at the end makes no shape.
    void Draw(MeshTopology shape, std::span<const Corner> corners, const auto& indices) {
        const std::size_t count = indices.size();
        auto at = [&](std::size_t i) { return OnPicture(corners[std::size_t(indices[std::ptrdiff_t(i)])]); };
        // A shape is drawn when its last corner is reached: six corners as Triangles give faces at
        // i = 2 and i = 5.
        for (std::size_t i = 0; i < count; ++i) {
            if (shape == MeshTopology::Points) Point(at(i));
            if (shape == MeshTopology::LineStrip && i > 0) Line(at(i - 1), at(i));
            if (shape == MeshTopology::LineStrip && i > 1) Joint(at(i - 2), at(i - 1), at(i));
            if (shape == MeshTopology::Lines && i % 2 == 1) Line(at(i - 1), at(i));
            if (shape == MeshTopology::Triangles && i % 3 == 2) Face({at(i - 2), at(i - 1), at(i)}, texture.get());
            if (shape == MeshTopology::Quads && i % 4 == 3)
                Face({at(i - 3), at(i - 2), at(i - 1), at(i)}, texture.get());
        }
        // A strip that ends within half a pixel of its start counts as closed, and the corner
        // where it closes needs a joint, too. For a square of five corners that is the one between
        // at(3), at(0) and at(1).
        if (shape == MeshTopology::LineStrip && count > 2 && Distance(at(0).position, at(count - 1).position) < 0.5f)
            Joint(at(count - 2), at(0), at(1));
    }

private:
    Corner OnPicture(const Corner& corner) const {
        // Clamped first, then turned over, because the painter's pictures count from the top: a v
        // of 0.25 becomes 0.75.
        const Vector2 uv{std::clamp(corner.uv.x, 0.0f, 1.0f), 1 - std::clamp(corner.uv.y, 0.0f, 1.0f)};
        return {Vector2(toPixels.Point(corner.position)), uv, tint * corner.color};
    }
    static Corner Moved(const Corner& corner, Vector3 by) { return {corner.position + by, corner.uv, corner.color}; }

    void Face(std::initializer_list<Corner> corners, const Texture* shown) {
        // Three corners take the first 3 indices of a quad and four take 6, so one table serves
        // both.
        list.Add(shown, Matrix(), corners, std::span(QuadIndices).first(3 * (corners.size() - 2)));
    }
    /// Right, left, up or down: whichever is nearest.
    static Vector2 Heading(const Corner& from, const Corner& to) {
        const Vector3 way = to.position - from.position;
        // A tie counts as flat. A line without length heads right, since copysign takes the sign
        // of +0 as positive.
        if (std::abs(way.x) >= std::abs(way.y)) return {std::copysign(1.0f, way.x), 0};
        return {0, std::copysign(1.0f, way.y)};
    }
    /// One pixel in each column of a flat line, and in each row of a steep one.
    void Line(const Corner& from, const Corner& to) {
        const Vector2 heading = Heading(from, to);
        // The shift is upright for a flat line and level for a steep one, not at a right angle to
        // the line. A line from (10, 5) to (20, 5) covers 4.5 to 5.5 in height, and a slanting one
        // is still one pixel high in each column.
        const Vector3 side(heading.y / 2, heading.x / 2);
        Face({Moved(from, -side), Moved(from, side), Moved(to, side), Moved(to, -side)}, nullptr);
    }
    // A flat line of length 1: around (10.5, 5.5) it fills 10 to 11 across and 5 to 6 down.
    void Point(const Corner& at) { Line(Moved(at, {-0.5f, 0}), Moved(at, {0.5f, 0})); }
    /// Lines of different headings may both stop short of the pixel where they meet.
    void Joint(const Corner& before, const Corner& at, const Corner& after) {
        if (Heading(before, at) != Heading(at, after)) Point(at);
    }

    DrawList& list;
    const Matrix toPixels;
    const Color tint;
    std::unique_ptr<Texture> texture;
};

void DrawOnTarget(MeshTopology shape, const Matrix& place, std::span<const Corner> corners, const auto& indices) {
    const State& state = PerWorld<State>();
    RenderTexture* target = state.target.Get();
    if (!target && !state.screen) throw InvalidOperation("no render texture is active, and no camera has just drawn");

    const Rect whole = target ? Rect{0, 0, float(target->width), float(target->height)} : state.cameraPart;
    const Rect viewport = state.settings.viewport.value_or(whole);
    // Without a view, a position in a render texture is only moved to the viewport's corner: (3,
    // 4) in a viewport that starts at (10, 20) lands on (13, 24). In a camera's picture it goes
    // from the world to the screen, and from the camera's part into the viewport.
    Matrix toTarget{.origin = viewport.Min()};
    if (state.settings.view)
        toTarget = MatrixTo(*state.settings.view, viewport);
    else if (!target)
        toTarget = MatrixTo(state.cameraPart, viewport) * state.worldToScreen;

    std::optional<DrawList> own;
    // A render texture gets a list for this call alone, while a camera's picture goes on with the
    // list that the camera draws to.
    DrawList& list = target ? own.emplace(target->GetPainter()) : *state.screen;
    const int height = target ? target->height : Screen::height;
    list.SetView(Matrix(), WholePixels(viewport, height));
    // Turns heights over, as the list counts from the top: with a height of 100, y = 10 becomes
    // 90.
    const Matrix fromTop{.y = {0, -1, 0}, .origin = {0, float(height), 0}};
    // The matrices apply from right to left. The Brush is a temporary that flushes at the end of
    // this statement, before `own` is gone.
    Brush(list, fromTop * toTarget * place, state.settings.material.Get()).Draw(shape, corners, indices);
}

} // namespace

Ref<RenderTexture> Target() { return PerWorld<State>().target; }

void SetTarget(Ref<RenderTexture> target) {
    PerWorld<State>().target = target;
    // The old viewport was in pixels of the former target. The matrix and the material stay.
    Current().viewport.reset();
}

void SetViewport(Rect pixels) { Current().viewport = pixels; }

void LoadPixelMatrix(float left, float right, float bottom, float top) {
    // With bottom 100 and top 0 the height is negative, which puts y = 0 at the upper edge.
    Current().view = Rect::Between({left, bottom}, {right, top});
}

// An absent view is pushed as well, so a pop can lead back to having no matrix.
void PushMatrix() { Current().pushed.push_back(Current().view); }

void PopMatrix() {
    Settings& settings = Current();
    if (settings.pushed.empty()) throw InvalidOperation("no matrix was pushed");
    settings.view = settings.pushed.back();
    settings.pushed.pop_back();
}

void UsePass(const Material& material, int pass) {
    // Checked before anything is set, so a wrong pass leaves the former material in use.
    if (pass < 0 || pass >= material.passCount)
        throw OutOfRange("the material \"" + material.name + "\" has no pass " + std::to_string(pass));
    Current().material = &material;
}

void Draw(MeshTopology shape, std::span<const Corner> corners) {
    // Uses each corner once, in the order given, without storing a list of indices.
    DrawOnTarget(shape, Matrix(), corners, std::views::iota(0, int(corners.size())));
}

void Draw(const Mesh& mesh, const Matrix& place, int subMesh) {
    if (subMesh < 0 || subMesh >= mesh.SubMeshCount())
        throw OutOfRange("the mesh \"" + mesh.name + "\" has no sub-mesh " + std::to_string(subMesh));
    // A mesh without sub-meshes of its own is drawn from its triangles.
    const SubMesh* part = mesh.subMeshes.empty() ? nullptr : &mesh.subMeshes[std::size_t(subMesh)];
    const std::span<const int> indices = part ? part->indices : mesh.triangles;
    DrawOnTarget(part ? part->topology : MeshTopology::Triangles, place, mesh.Corners(indices, Color::White), indices);
}

CameraPicture::CameraPicture(DrawList& list, const Camera& camera) {
    State& state = PerWorld<State>();
    state.outsideCamera = std::exchange(state.settings, {});
    state.screen = &list;
    state.cameraPart = camera.PixelRect();
    state.worldToScreen = camera.WorldToScreen();
}

CameraPicture::~CameraPicture() {
    State& state = PerWorld<State>();
    state.settings = std::move(state.outsideCamera);
    // From here on, drawing without a render texture throws again, so the camera's part and matrix
    // left in the state aren't read.
    state.screen = nullptr;
}

} // namespace Corvane::Immediate

#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/Mesh.h"
#include "corvane/system/Random.h"

namespace Corvane {

/// Where particles begin and how they fly off.
enum class EmitterShape {
    Point,
    Circle, // anywhere inside, and away from the middle
    Box
};
ENUM_NAMES(EmitterShape, Point, Circle, Box)

/// Many small pictures that fly about: crumbs, stars, confetti. Where two numbers are given, each particle gets one
/// between them.
class ParticleSystem final : public Renderer {
    FIELDS(ParticleSystem, sprites, playOnStart, emission, duration, loop, prewarm, rate, burst, limit, shape,
           shapeSize, direction, spread, life, speed, size, rotation, spin, startColor, gravity, drag, sizeOverLife,
           alphaOverLife, worldSpace, realTime, particleHints)
public:
    static constexpr FieldRange fieldRanges[] = {
        {"duration", 0.01, 100}, {"rate", 0, 10'000}, {"burst", 0, 10'000}, {"limit", 0, 10'000}};

    std::vector<Ref<Sprite>> sprites; // each particle shows one of them

    bool playOnStart = true;
    bool emission = true; // whether new ones come
    float duration = 1;   // seconds of one round
    bool loop = false;    // round after round
    bool prewarm = false; // a loop begins as if it had played a round already
    float rate = 0;       // a second
    int burst = 0;        // at the beginning of each round
    int limit = 200;      // never more at one time

    EmitterShape shape = EmitterShape::Point;
    Vector2 shapeSize{1, 1};
    float direction = 90; // degrees; 0: to the right, 90: up
    float spread = 360;   // degrees about the direction
    Vector2 life{1, 1};   // seconds
    Vector2 speed{1, 1};  // units a second
    Vector2 size{1, 1};   // units: the side of a square as large as it, whatever the sprite's own size
    Vector2 rotation;     // degrees
    Vector2 spin;         // degrees a second
    Gradient startColor;  // each one gets a colour from anywhere in it
    float gravity = 0;    // units a second, each second, downwards
    float drag = 0;       // part of the speed that is lost each second
    AnimationCurve sizeOverLife, alphaOverLife; // factors from birth (0) to death (1); without keys: 1
    bool worldSpace = true; // particles stay where they are when this moves, in place of moving along
    bool realTime = false;  // goes on while the game's time stands still
    std::optional<ParticleHints> particleHints;

    /// Begins a new round, together with all particle systems below it; particles that still fly go on.
    void Play(bool withChildren = true);
    /// No new ones come; the others fly to their end.
    void Stop(bool withChildren = true);
    /// Takes all particles away.
    void Clear();
    /// Whether any come or fly.
    bool IsPlaying() const { return emitting || !particles.empty(); }
    std::size_t Count() const { return particles.size(); }

    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;

protected:
    void Start() override;
    void Animate() override;
    void OnDisable() override;

private:
    struct Particle {
        Vector2 position, velocity;
        float age, life, size, rotation, spin;
        Color color;
        std::size_t sprite;
        void Fly(float seconds, float fall, float drag);
    };
    void Advance(float seconds);
    void RemoveDead();
    void Emit(float seconds);
    void Add(float age);
    float Between(Vector2 range);
    /// From where the particles are to the world.
    Matrix Space() const;
    /// What the transform makes of a length.
    float Scale() const;

    std::vector<Particle> particles; // the oldest first; in the world, or in this object's space
    bool emitting = false;
    float round = 0; // seconds into the present one
    float due = 0;   // what the rate owes of the next particle
    RandomGenerator random{0};
};

} // namespace Corvane

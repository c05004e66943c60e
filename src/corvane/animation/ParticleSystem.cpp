/*
 * Simulates short-lived sprites and draws them. Advance is the single step of the simulation: it
 * moves the living, removes the dead and then emits new ones; Animate calls it with the frame's
 * time, and Play in fixed steps for prewarming. Particles are kept in the object's own space or,
 * with `worldSpace`, in the world's, and Space, Scale and Add have to agree on this. New particles
 * are aged at birth to where they would be by the end of the step, so emission doesn't clump at
 * frames.
 */
#include "corvane/animation/ParticleSystem.h"

#include "corvane/core/Clock.h"
#include "corvane/scene/SceneObject.h"

#include <algorithm>
#include <limits>

namespace Corvane {

static Vector2 Towards(float degrees) {
    float angle = degrees * DegreesToRadians;
    return {std::cos(angle), std::sin(angle)};
}

/// The side of a square as large as the sprite.
static float SideOf(const Sprite& sprite) { return std::sqrt(sprite.Size().x * sprite.Size().y); }

/// Draws of its own, so that a picture more or less never changes what the game draws.
float ParticleSystem::Between(Vector2 range) { return random.Range(range.x, range.y); }

// World particles have their place already and take only the depth from the object.
Matrix ParticleSystem::Space() const {
    const Matrix& toWorld = GetTransform().ToWorld();
    return worldSpace ? Matrix{.origin = {0, 0, toWorld.origin.z}} : toWorld;
}

// In the object's own space the matrix scales everything; in the world's, sizes and gravity must
// take the scale from here.
float ParticleSystem::Scale() const { return worldSpace ? std::abs(GetTransform().LossyScale().y) : 1; }

void ParticleSystem::Play(bool withChildren) {
    if (withChildren) {
        for (ParticleSystem* each : Owner().GetAllInChildren<ParticleSystem>()) each->Play(false);
        return;
    }
    // Each Play takes one number from the shared generator as a seed; the particles then draw from
    // `random`.
    random = RandomGenerator(std::uint64_t(Random::Range(0, std::numeric_limits<int>::max())));
    emitting = true;
    round = due = 0;
    // A negative limit counts as 0; cast directly it would become a huge size.
    particles.reserve(std::size_t(std::max(limit, 0)));
    constexpr float step = 1 / 30.0f;
    // Runs through one whole round, so a loop of 2 seconds takes about 60 steps and starts already
    // filled.
    if (loop && prewarm)
        for (float passed = 0; passed < duration; passed += step) Advance(step);
}

void ParticleSystem::Stop(bool withChildren) {
    if (withChildren)
        for (ParticleSystem* each : Owner().GetAllInChildren<ParticleSystem>()) each->emitting = false;
    // Only the emission ends; living particles fly on until their life is over.
    emitting = false;
}

void ParticleSystem::Clear() { particles.clear(); }

void ParticleSystem::Start() {
    // A system that was played before its start isn't begun anew.
    if (playOnStart && !emitting) Play(false);
}
void ParticleSystem::OnDisable() {
    Clear();
    Renderer::OnDisable();
}
void ParticleSystem::Animate() {
    if (IsPlaying()) Advance(realTime ? Time().unscaledDelta : Time().delta);
}

void ParticleSystem::Particle::Fly(float seconds, float fall, float drag) {
    age += seconds;
    velocity.y -= fall * seconds;
    // Clamped, as drag 3 over half a second would give -0.5 and turn the particle round.
    velocity *= std::max(0.0f, 1 - drag * seconds);
    position += velocity * seconds;
    rotation += spin * seconds;
}

void ParticleSystem::Advance(float seconds) {
    for (Particle& particle : particles) particle.Fly(seconds, gravity * Scale(), drag);
    // Makes room under the limit before new ones are emitted.
    RemoveDead();
    if (!emitting) return;
    Emit(seconds);
    RemoveDead(); // those with so short a life count for the limit, too
}

void ParticleSystem::RemoveDead() {
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

void ParticleSystem::Emit(float seconds) {
    // Cuts the time at the ends of rounds. With a duration of 1, `round` at 0.75 and 0.5 seconds
    // to go, the first pass takes 0.25; the next round's burst then starts with an age of 0.25.
    while (seconds > 0 && emitting) {
        if (round == 0)
            for (int i = 0; i < burst; ++i) Add(seconds);
        float step = std::min(seconds, duration - round);
        seconds -= step;
        // At rate 10 a step of 0.25 makes 2.5 due: two are added, 0.15 and 0.05 seconds old, and
        // 0.5 is carried over. At rate 0 nothing becomes due, so the division isn't reached.
        for (due += rate * step; due > 0.999f;) { // rounding mustn't cost the last one
            --due;
            Add(seconds + due / rate); // it came somewhere inside the step
        }
        round += step;
        if (round < duration) continue;
        round = 0;
        // A duration of 0 uses up no time, so looping on it would never end; it gives one burst
        // and stops.
        emitting = loop && duration > 0;
    }
}

void ParticleSystem::Add(float age) {
    // Particles over the limit are lost, not put off, as Emit has counted them down already.
    if (!emission || sprites.empty() || particles.size() >= std::size_t(std::max(limit, 0))) return;
    float angle = direction + Between({-spread / 2, spread / 2});
    Vector2 place;
    if (shape == EmitterShape::Circle) {
        angle = Between({0, 360});
        // The root spreads them evenly: without it half would lie within half the radius, which is
        // a quarter of the area. The velocity uses the same angle, so `direction` and `spread`
        // don't matter for a circle.
        place = Towards(angle) * shapeSize * std::sqrt(Between({0, 1}));
    } else if (shape == EmitterShape::Box)
        place = shapeSize * Vector2{Between({-0.5f, 0.5f}), Between({-0.5f, 0.5f})};

    // The values are drawn in the order of the fields, so reordering them changes what a seed
    // yields. The minimum for the sprite keeps the index valid should the draw give the upper end
    // itself.
    Particle particle{.position = place,
                      .velocity = Towards(angle) * Between(speed),
                      .age = 0,
                      .life = Between(life),
                      .size = Between(size) * Scale(),
                      .rotation = Between(rotation),
                      .spin = Between(spin),
                      .color = startColor.Evaluate(Between({0, 1})),
                      .sprite = std::min(std::size_t(Between({0, float(sprites.size())})), sprites.size() - 1)};
    // Converted once at birth, so later movements of the object don't drag these particles along.
    if (worldSpace) {
        const Matrix& toWorld = GetTransform().ToWorld();
        particle.position = toWorld.Point(particle.position);
        particle.velocity = toWorld.Vector(particle.velocity);
    }
    particle.Fly(age, gravity * Scale(), drag);
    particles.push_back(particle);
}

Bounds ParticleSystem::WorldBounds() const {
    if (particles.empty()) return {GetTransform().Position(), {}};
    float margin = 0;
    // Diagonal over side, the largest of all sprites: about 1.41 for a square, 2.06 for 4 by 1.
    // Times the size it gives a reach that holds for any rotation.
    for (const Ref<Sprite>& sprite : sprites)
        if (sprite) margin = std::max(margin, Length(sprite->Size()) / SideOf(*sprite));
    // Starts at a particle, since starting at zero would stretch the bounds to the origin.
    Vector2 min = particles[0].position, max = min;
    for (const Particle& particle : particles) {
        float reach = margin * particle.size;
        min = {std::min(min.x, particle.position.x - reach), std::min(min.y, particle.position.y - reach)};
        max = {std::max(max.x, particle.position.x + reach), std::max(max.y, particle.position.y + reach)};
    }
    return BoundsOf(Rect::Between(min, max), Space());
}

void ParticleSystem::Draw(DrawList& list) const {
    const Matrix space = Space();
    Color tint = FinalColor();
    for (const Particle& particle : particles) {
        // The index was drawn at birth, and the list may have become shorter since.
        const Sprite* sprite = particle.sprite < sprites.size() ? sprites[particle.sprite].Get() : nullptr;
        if (!sprite) continue;
        // Stays below 1, as RemoveDead takes out whatever has reached its life.
        float time = particle.age / particle.life;
        // Size means the side of a square of equal area: a sprite of 4 by 1 has side 2, so size 1
        // draws it as 2 by 0.5.
        float size = particle.size * sizeOverLife.Evaluate(time, 1) / SideOf(*sprite);
        Vector2 across = Towards(particle.rotation) * size;
        Matrix place{across, Vector2{-across.y, across.x}, {0, 0, 1}, particle.position};
        Color color = tint * particle.color;
        color.a *= alphaOverLife.Evaluate(time, 1);
        list.AddSprite(*sprite, space * place, sprite->GetRect(), color);
    }
}

} // namespace Corvane

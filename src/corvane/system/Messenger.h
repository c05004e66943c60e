#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/TypeName.h"

#include <memory>
#include <string>
#include <string_view>

namespace Corvane {

/// Messages by name between parts of the program that don't know each other. Listeners are called like those of an
/// Event, and take their arguments by value. Everyone who uses a name has to agree on the types of its arguments:
/// adding a listener or sending with others throws. For the main thread only.
namespace Messenger {

template<class Owner, class Class, class... Args>
void Add(std::string_view message, Owner* owner, void (Class::*method)(Args...));

/// Takes off the last equal listener, or nothing.
template<class Owner, class Class, class... Args>
void Remove(std::string_view message, Owner* owner, void (Class::*method)(Args...));

bool HasListeners(std::string_view message);

/// A message that nobody listens to is dropped.
template<class... Args> void Send(std::string_view message, Args... args);

// ---- How listeners with different arguments are kept; nobody else needs to read on. ----

namespace Detail {

struct Channel {
    virtual ~Channel() = default;
    virtual bool HasListeners() const = 0;
    virtual std::string Arguments() const = 0;
};

template<class... Args> struct ChannelOf final : Channel {
    Event<Args...> event;
    bool HasListeners() const override { return event.HasSubscribers(); }
    std::string Arguments() const override { return ArgumentsText(); }
    static std::string ArgumentsText() {
        std::string text;
        ((text += (text.empty() ? "" : ", ") + std::string(NameOf<Args>())), ...);
        return "(" + text + ")";
    }
};

Channel* Find(std::string_view message); // or null
void Put(std::string_view message, std::unique_ptr<Channel> channel);
[[noreturn]] void ThrowOtherArguments(std::string_view message, const Channel& channel, const std::string& wanted);

/// Null when nobody listens; then the name is free for any arguments.
template<class... Args> Event<Args...>* EventWithListeners(std::string_view message) {
    Channel* channel = Find(message);
    if (!channel || !channel->HasListeners()) return nullptr;
    if (auto* same = dynamic_cast<ChannelOf<Args...>*>(channel)) return &same->event;
    ThrowOtherArguments(message, *channel, ChannelOf<Args...>::ArgumentsText());
}

} // namespace Detail

template<class Owner, class Class, class... Args>
void Add(std::string_view message, Owner* owner, void (Class::*method)(Args...)) {
    if (auto* event = Detail::EventWithListeners<Args...>(message)) return event->Add(owner, method);
    auto channel = std::make_unique<Detail::ChannelOf<Args...>>();
    channel->event.Add(owner, method);
    Detail::Put(message, std::move(channel));
}
template<class Owner, class Class, class... Args>
void Remove(std::string_view message, Owner* owner, void (Class::*method)(Args...)) {
    if (auto* same = dynamic_cast<Detail::ChannelOf<Args...>*>(Detail::Find(message)))
        same->event.Remove(owner, method);
}
template<class... Args> void Send(std::string_view message, Args... args) {
    if (auto* event = Detail::EventWithListeners<Args...>(message)) (*event)(args...);
}

} // namespace Messenger

} // namespace Corvane

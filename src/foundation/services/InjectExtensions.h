#pragma once
#include "corvane/core/Container.h"
#include "foundation/services/ServiceStateChangeToken.h"

namespace Orvel::ToolKit {

/// Makes the token of a service and binds it under its own type and, with the identifier, under its contract.
template<class Token> Token& BindServiceStateChangeToken(Corvane::Container& container, std::string changeTokenId) {
    container.Bind<Token>();
    Token& token = container.Resolve<Token>();
    token.id = std::move(changeTokenId);
    container.Bind<Token>()
        .template To<IServiceStateChangeToken<typename Token::State>>()
        .WithId(token.id)
        .FromInstance(token);
    return token;
}

/// Binds a component that is made with the container, on an object of its own that stays when scenes change.
template<class T> void BindSingletonComponent(Corvane::Container& container, std::string_view gameObjectName = {}) {
    bool isBlank = gameObjectName.find_first_not_of(" \t\r\n") == gameObjectName.npos;
    container.Bind<T>().FromNewComponent(isBlank ? "_autoGlobal_T" : std::string(gameObjectName)).NonLazy();
}

} // namespace Orvel::ToolKit

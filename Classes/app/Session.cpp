#include "app/Session.h"

#include "engine/system/Director.h"
#include "login/LoadScene.h"
#include "login/Tutorial.h"
#include "net/Message.h"
#include "player/GameUser.h"

Ref<GameUser> user;
Ref<Message> message;
Ref<Tutorial> tutorial;

void Session::begin()
{
    if (!user)
        user = make<GameUser>();
    if (!message)
        message = make<Message>();
    if (!tutorial)
        tutorial = make<Tutorial>();
}

void Session::drop()
{
    dropTo(LoadScene::createScene);
}

// The old scene still asks for the player when it ends, and so does the function that called this: both find the next
// session's empty record.
void Session::dropTo(const std::function<Scene*()>& next)
{
    keepForThisFrame(user);
    user = nullptr;
    message = nullptr;
    tutorial = nullptr;
    begin();
    Director::replaceScene(next());
}

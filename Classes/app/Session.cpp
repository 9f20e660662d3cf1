#include "ui/Session.h"

#include "engine/system/Director.h"
#include "guide/Tutorial.h"
#include "login/LoadScene.h"
#include "net/Message.h"
#include "player/GameUser.h"

Ref<GameUser> user;
Ref<Message> message;
Ref<Tutorial> tutorial;

void Session::begin()
{
    if (!user)
        renew();
}

// The running scene still asks for the player when it ends, and so does the function that called this: both find the
// empty record.
void Session::renew()
{
    keepForThisFrame(user);
    user = make<GameUser>();
    message = make<Message>();
    tutorial = make<Tutorial>();
}

void Session::drop()
{
    dropTo(LoadScene::createScene);
}

void Session::dropTo(const std::function<Scene*()>& next)
{
    renew();
    Director::replaceScene(next());
}

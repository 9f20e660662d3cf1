/*
 * Plays numbered pictures as a sprite that starts on picture 1, and fades whole subtrees in.
 * createAnimation finds the frames; playOnce adds a last step that removes the sprite and tells
 * the caller.
 */
#include "ui/Effects.h"

#include "ui/Utils.h"

namespace
{
constexpr int ENDLESS = -1;

void passOpacityDown(Node* node)
{
    // Set on each level down, so that the fade of the top node reaches all that lies on it now;
    // children added later aren't covered.
    node->setPassesOpacity(true);
    for (const Ref<Node>& child : node->children())
        passOpacityDown(child);
}
}

Sprite* playOnce(const std::string& prefix, float secondsPerFrame, Callback<void()> ended)
{
    Sprite* effect = Sprite::create(prefix + "1.png");
    const auto end = [effect, ended = std::move(ended)] {
        // Taken away first, so the callback already finds the place empty.
        effect->removeFromParent();
        ended();
    };
    effect->run({animate(createAnimation(prefix, 1, secondsPerFrame)), call(effect, end)});
    return effect;
}

Sprite* playForever(const std::string& prefix, float secondsPerFrame)
{
    Sprite* effect = Sprite::create(prefix + "1.png");
    effect->run(animate(createAnimation(prefix, ENDLESS, secondsPerFrame)));
    return effect;
}

Node* fadeInAfter(Node* node, float wait, float seconds)
{
    passOpacityDown(node);
    node->setOpacity(0);
    node->run({delay(wait), fadeIn(seconds)});
    return node;
}

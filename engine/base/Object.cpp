#include "engine/base/Object.h"

#include <cxxabi.h>
#include <memory>
#include <typeinfo>
#include <vector>

namespace
{
// Above any real count: who keeps and drops an object that is being destroyed must not destroy it again.
constexpr int ENDING = 1 << 30;

std::vector<Ref<Object>>& keptForThisFrame()
{
    static auto& kept = *new std::vector<Ref<Object>>; // never destroyed: objects may end after main()
    return kept;
}
}

void Object::release()
{
    if (--references > 0)
        return;
    beginEnd();
    delete this;
}

Object::~Object()
{
    beginEnd();
    if (life)
        unwatch(life);
}

void Object::beginEnd()
{
    references = ENDING;
    if (life)
        life->object = nullptr;
}

Object::Life* Object::watch()
{
    if (!life)
        life = new Life{references >= ENDING / 2 ? nullptr : this, 1};
    ++life->watchers;
    return life;
}

void Object::unwatch(Life* life)
{
    if (--life->watchers == 0)
        delete life;
}

WeakLink::WeakLink(Object* object) : life(object ? object->watch() : nullptr) {}

WeakLink::WeakLink(const WeakLink& other) : life(other.life)
{
    if (life)
        ++life->watchers;
}

WeakLink& WeakLink::operator=(const WeakLink& other)
{
    WeakLink copy(other);
    std::swap(life, copy.life);
    return *this;
}

WeakLink::~WeakLink()
{
    if (life)
        Object::unwatch(life);
}

void keepForThisFrame(Object* object)
{
    keptForThisFrame().emplace_back(object);
}

void endFrame()
{
    // What ends here may make new objects in its last moments: they end here too.
    while (!keptForThisFrame().empty())
        std::exchange(keptForThisFrame(), {});
}

std::string className(const Object& object)
{
    const char* mangled = typeid(object).name();
    const std::unique_ptr<char, void (*)(void*)> name{abi::__cxa_demangle(mangled, nullptr, nullptr, nullptr), free};
    return name ? name.get() : mangled;
}

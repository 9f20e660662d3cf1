#pragma once

#include <functional>
#include <string>
#include <type_traits>
#include <utility>

// What is shared by reference counting: every node, every listener. The count is inside the object; Ref
// keeps it alive, Weak reads as null from the moment its destruction begins. For the game's thread only.
class Object
{
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    void retain() { ++references; }
    void release();

protected:
    Object() = default;
    virtual ~Object();

private:
    friend class WeakLink;
    struct Life // what the weak pointers see of the object; outlives it as long as one of them is left
    {
        Object* object;
        int watchers;
    };
    Life* watch();
    static void unwatch(Life* life);
    void beginEnd();

    Life* life = nullptr; // made for the first weak pointer
    int references = 0;
};

template <class T> class Ref
{
public:
    Ref() = default;
    Ref(T* object) : object(object)
    {
        if (object)
            object->retain();
    }
    Ref(const Ref& other) : Ref(other.object) {}
    template <class U> Ref(const Ref<U>& other) : Ref(other.get()) {}
    Ref(Ref&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    ~Ref()
    {
        if (object)
            object->release();
    }
    Ref& operator=(Ref other) noexcept
    {
        std::swap(object, other.object);
        return *this;
    }

    T* get() const { return object; }
    T* operator->() const { return object; }
    T& operator*() const { return *object; }
    operator T*() const { return object; }

private:
    T* object = nullptr;
};

class WeakLink
{
protected:
    WeakLink() = default;
    explicit WeakLink(Object* object);
    WeakLink(const WeakLink& other);
    WeakLink& operator=(const WeakLink& other);
    ~WeakLink();
    Object* target() const { return life ? life->object : nullptr; }

private:
    Object::Life* life = nullptr;
};

template <class T> class Weak : WeakLink
{
public:
    Weak() = default;
    Weak(T* object) : WeakLink(object) {}
    Weak(const Ref<T>& object) : WeakLink(object.get()) {}

    T* get() const { return static_cast<T*>(target()); }
    T* operator->() const { return get(); }
    operator T*() const { return get(); }
};

std::string className(const Object& object); // as its source names it

// Keeps the object until the end of the frame.
void keepForThisFrame(Object* object);

// Ends what keepForThisFrame kept.
void endFrame();

// What every create() calls. The new object lives until the end of the frame unless somebody keeps it;
// null when its init() fails.
template <class T, class... Arguments> T* make(Arguments&&... arguments)
{
    Ref<T> object(new T(std::forward<Arguments>(arguments)...));
    if (!object->init())
        return nullptr;
    keepForThisFrame(object);
    return object;
}

// A function that belongs to an object: {this, &RankingList::clickButton} or {this, [this](Node* item) {...}}.
// It keeps nobody alive and does nothing once the owner's destruction has begun; while it runs, the owner stays.
// A function may leave out the arguments that it has no use for.
template <class Signature> class Callback;

template <class Result, class... Arguments> class Callback<Result(Arguments...)>
{
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class Owner, class Function> Callback(Owner* owner, Function f) : owner(owner)
    {
        if constexpr (std::is_invocable_v<Function, Owner*, Arguments...> && std::is_member_pointer_v<Function>)
            function = [owner, f](Arguments... arguments) {
                return (owner->*f)(std::forward<Arguments>(arguments)...);
            };
        else if constexpr (std::is_member_pointer_v<Function>)
            function = [owner, f](Arguments...) { return (owner->*f)(); };
        else if constexpr (std::is_invocable_v<Function, Arguments...>)
            function = std::move(f);
        else
            function = [f = std::move(f)](Arguments...) mutable { return f(); };
    }

    explicit operator bool() const { return owner && function; }

    Result operator()(Arguments... arguments) const
    {
        const Ref<Object> alive = owner.get();
        if (!alive || !function)
            return Result();
        const auto running = function; // it may replace or drop itself
        return running(std::forward<Arguments>(arguments)...);
    }

private:
    Weak<Object> owner;
    std::function<Result(Arguments...)> function;
};

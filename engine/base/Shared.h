#pragma once

#include <utility>

// Content that copies share until one of them changes it. For the game's thread only.
template <class T> class Shared
{
public:
    Shared() = default;
    explicit Shared(T content) : counted(new Counted{std::move(content)}) {}
    Shared(const Shared& other) : counted(other.counted)
    {
        if (counted)
            ++counted->references;
    }
    Shared(Shared&& other) noexcept : counted(std::exchange(other.counted, nullptr)) {}
    Shared& operator=(Shared other) noexcept
    {
        std::swap(counted, other.counted);
        return *this;
    }
    ~Shared()
    {
        if (counted && --counted->references == 0)
            delete counted;
    }

    explicit operator bool() const { return counted; }
    bool operator==(const Shared& other) const { return counted == other.counted; }

    // An empty T where there is none yet.
    const T& operator*() const
    {
        static const T& empty = *new T();
        return counted ? counted->content : empty;
    }
    const T* operator->() const { return &**this; }

    // The content to be changed, copied first if others share it.
    T& own()
    {
        if (!counted || counted->references > 1)
            *this = Shared(T(**this));
        return counted->content;
    }

private:
    struct Counted
    {
        T content;
        int references = 1;
    };
    Counted* counted = nullptr;
};

/*
 * Follows objects from make() to their end, by a count of those that live. The frame holds a new
 * object until endFrame(), and a Ref holds it beyond that, while a Weak or a Callback only sees
 * whether it is still there. The harder cases are code that runs during the end of an object, and
 * a callback that drops its own owner.
 */
#include "engine/base/Object.h"

#include <gtest/gtest.h>

#include <string>

namespace
{
struct Thing : Object
{
    explicit Thing(bool works = true) : works(works) { ++living; }
    ~Thing() override
    {
        // Counted before atEnd runs, so the function already sees the lower number.
        --living;
        if (atEnd)
            atEnd(this);
    }
    bool init() { return works; }

    bool works;
    std::function<void(Thing*)> atEnd;
    static inline int living = 0;
};
}

TEST(Object, LivesUntilTheEndOfTheFrameUnlessKept)
{
    Ref<Thing> kept = make<Thing>();
    Weak<Thing> dropped = make<Thing>();
    // One whose init() fails is gone at once and is not counted below.
    EXPECT_EQ(make<Thing>(false), nullptr);
    EXPECT_EQ(Thing::living, 2);

    endFrame();
    EXPECT_EQ(dropped.get(), nullptr);
    EXPECT_EQ(Thing::living, 1);
    kept = nullptr;
    EXPECT_EQ(Thing::living, 0);
}

TEST(Object, IsGoneForEveryoneOnceItsEndBegins)
{
    Ref<Thing> thing = make<Thing>();
    // Takes away the frame's hold, so that the Ref is the only one left.
    endFrame();
    const Weak<Thing> before = thing;
    int ends = 0;
    thing->atEnd = [&](Thing* self) {
        ++ends;
        EXPECT_EQ(before.get(), nullptr);
        EXPECT_EQ(Weak<Thing>(self).get(), nullptr);
        const Ref<Thing> again = self; // must not end it a second time
        make<Thing>();                 // ends with this frame too
    };
    // Without this the next line would end the object right away. Now the end comes within
    // endFrame(), and what is made during it must end there too.
    keepForThisFrame(thing);
    thing = nullptr;
    endFrame();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(Thing::living, 0);
}

TEST(Callback, KeepsItsOwnerOnlyWhileItRuns)
{
    Ref<Thing> owner = make<Thing>();
    endFrame();
    std::string calls;
    Callback<void(int)> callback;
    // The function clears its own callback and the last Ref to its owner while it runs. The call
    // has to keep both until it returns, which is why one Thing still lives when the text is
    // written.
    callback = {owner.get(), [&](int number) {
                    callback = nullptr;
                    owner = nullptr;
                    calls += std::to_string(number) + " with " + std::to_string(Thing::living);
                }};
    const Callback<void(int)> copy = callback;
    // A function that takes no arguments fits as well; the number is dropped.
    const Callback<int(int)> withoutArguments{owner.get(), [] { return 5; }};
    EXPECT_EQ(withoutArguments(1), 5);

    callback(7);
    EXPECT_EQ(calls, "7 with 1");
    EXPECT_EQ(Thing::living, 0);
    // The owner is gone, so the copy does nothing, and a callback with a result gives 0.
    copy(8);
    EXPECT_EQ(calls, "7 with 1");
    EXPECT_EQ(withoutArguments(1), 0);
    EXPECT_FALSE(copy);
}

/*
 * Lets four threads write to the log at once and checks that no line is lost, then that clearing
 * leaves none.
 */
#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <thread>

TEST(Log, KeepsTheLinesOfAllThreads)
{
    Log::setQuiet(true);
    Log::clear();
    {
        // The threads are joined at the end of this block, so all lines are there when they are
        // counted.
        std::vector<std::jthread> threads;
        for (int i = 0; i < 4; ++i)
            threads.emplace_back([i] {
                for (int line = 0; line < 100; ++line)
                    logLine("线程 %d %s\n", i, std::string(1000, 'x').c_str());
            });
    }
    EXPECT_EQ(Log::lines().size(), 400u);
    EXPECT_TRUE(Log::has("线程 3 xxx"));
    // 6 bytes for the two characters, 3 for the number and the blanks, and 1000 for the rest. The
    // line break is not kept.
    EXPECT_EQ(Log::lines()[0].size(), 1009u);
    EXPECT_FALSE(Log::has("\n"));

    Log::clear();
    // An empty text would be found in any line, so this shows that there is none.
    EXPECT_FALSE(Log::has(""));
    Log::setQuiet(false);
}

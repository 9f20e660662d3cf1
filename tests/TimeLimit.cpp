#include <gtest/gtest.h>

#include <unistd.h>

// A test that hangs ends the program; `test` goes on with those behind it.
namespace
{
class TimeLimit : public testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo&) override { alarm(300); }
};

[[maybe_unused]] const bool isSet = (testing::UnitTest::GetInstance()->listeners().Append(new TimeLimit), true);
}

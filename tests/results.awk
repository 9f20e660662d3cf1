# Reads what the test program says: notes which tests have passed, failed and been run, prints what a failed one said.
#
#     awk -v part=NOTES -v code=EXIT_CODE -f results.awk LOG
function finish(passed) {
    print test > (part ".done")
    print test >> (part (passed ? ".passed" : ".failed"))
    if (!passed)
        printf "%s", said
    test = said = ""
}

/^\[ RUN      \] / { test = $4; said = ""; failed = 0 }
{ said = said $0 "\n" }
/\[       OK \] / { finish(1) }
/\[  FAILED  \] .* \([0-9]+ ms\)$/ && test != "" { anyFailed = 1; finish(0) }
/^\[----------\] Global test environment tear-down/ { ended = 1; said = "" }

END {
    if (test != "") {
        said = said "The program ended with " code "\n"
        finish(0)
    }
    else if (!ended || (code != 0 && !anyFailed)) { # it didn't even start, or leaks were found
        printf "%s", said
        print "after the last test: the program ended with " code >> (part ".failed")
        if (!ended)
            while ((getline line < part) > 0)
                print line > (part ".done")
    }
}

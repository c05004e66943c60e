#pragma once

// CORVANE_EACH(MACRO, a, b, c) becomes MACRO(a) MACRO(b) MACRO(c), for up to 350 names. Each scan goes over all that
// was made so far, in each file that includes it, so there are few scans and each takes sixteen names.

#define CORVANE_EACH(M, ...) __VA_OPT__(CORVANE_SCAN(CORVANE_EACH16(M, __VA_ARGS__)))

#define CORVANE_SCAN(...) CORVANE_SCAN2(CORVANE_SCAN2(CORVANE_SCAN2(CORVANE_SCAN2(__VA_ARGS__))))
#define CORVANE_SCAN2(...) CORVANE_SCAN1(CORVANE_SCAN1(CORVANE_SCAN1(CORVANE_SCAN1(__VA_ARGS__))))
#define CORVANE_SCAN1(...) __VA_ARGS__

#define CORVANE_EACH16(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH15(M, __VA_ARGS__))
#define CORVANE_EACH15(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH14(M, __VA_ARGS__))
#define CORVANE_EACH14(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH13(M, __VA_ARGS__))
#define CORVANE_EACH13(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH12(M, __VA_ARGS__))
#define CORVANE_EACH12(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH11(M, __VA_ARGS__))
#define CORVANE_EACH11(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH10(M, __VA_ARGS__))
#define CORVANE_EACH10(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH9(M, __VA_ARGS__))
#define CORVANE_EACH9(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH8(M, __VA_ARGS__))
#define CORVANE_EACH8(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH7(M, __VA_ARGS__))
#define CORVANE_EACH7(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH6(M, __VA_ARGS__))
#define CORVANE_EACH6(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH5(M, __VA_ARGS__))
#define CORVANE_EACH5(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH4(M, __VA_ARGS__))
#define CORVANE_EACH4(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH3(M, __VA_ARGS__))
#define CORVANE_EACH3(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH2(M, __VA_ARGS__))
#define CORVANE_EACH2(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH1(M, __VA_ARGS__))
#define CORVANE_EACH1(M, name, ...) M(name) __VA_OPT__(CORVANE_EACH_AGAIN CORVANE_PARENTHESES(M, __VA_ARGS__))
#define CORVANE_EACH_AGAIN() CORVANE_EACH16
#define CORVANE_PARENTHESES ()

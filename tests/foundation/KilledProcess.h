#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <functional>

/// A process that works without end until it is killed, and tells how far it has come.
class KilledProcess final {
public:
    using Tell = std::function<void(int)>;

    explicit KilledProcess(const std::function<void(const Tell&)>& work) {
        int ends[2];
        if (pipe(ends) != 0) return;
        process = fork();
        if (process == 0) {
            work([&](int done) {
                if (write(ends[1], &done, sizeof done) != sizeof done) _exit(1);
            });
            _exit(0);
        }
        close(ends[1]);
        told = ends[0];
    }
    ~KilledProcess() { Kill(); }
    KilledProcess(const KilledProcess&) = delete;

    /// Waits until it has told something more; false once there is nothing more to come.
    bool Listen() { return read(told, &done, sizeof done) == sizeof done; }
    /// Gives what it told last.
    int Kill() {
        if (process <= 0) return done;
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        while (Listen()) {}
        close(told);
        process = 0;
        return done;
    }

private:
    pid_t process = 0;
    int told = -1, done = 0;
};

// Where a server on this machine is reached.
#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdint>

// A socket that listens there; -1 when the port is taken or not allowed.
inline int tryListening(const char* host, int port) {
    const int listener = socket(AF_INET, SOCK_STREAM, 0), yes = 1;
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = inet_addr(host);
    address.sin_port = htons(static_cast<std::uint16_t>(port));
    if (bind(listener, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0 && listen(listener, 8) == 0)
        return listener;
    close(listener);
    return -1;
}

// At the port or, when that can't be, at a free one. 0: any free one.
inline int listenAt(const char* host, int port) {
    const int listener = tryListening(host, port);
    return listener >= 0 ? listener : tryListening(host, 0);
}

inline int portOf(int listener) {
    sockaddr_in address{};
    socklen_t length = sizeof address;
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &length);
    return ntohs(address.sin_port);
}

// Somebody waits at a listener, or a connection has brought bytes or its end.
inline bool isReadable(int socket) {
    pollfd state{socket, POLLIN, 0};
    return poll(&state, 1, 0) > 0;
}

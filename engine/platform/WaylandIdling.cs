/*
 * Keeps the screen lit by holding one D-Bus connection open while the player is active. Each call
 * to Postpone restarts a countdown and has a worker thread connect and send the request, unless a
 * connection is already held. When the countdown runs out, the timer closes the connection, and
 * the request lapses with it.
 */
using System.Runtime.InteropServices;

namespace Engine.Platform;

/// <summary>A Wayland desktop keeps the screen on for a program that asks over D-Bus, for as long as its connection stays open.</summary>
internal static unsafe partial class WaylandIdling
{
    private const string DBus = "libdbus-1.so.3", Service = "org.freedesktop.ScreenSaver", Place = "/org/freedesktop/ScreenSaver";
    private const int SessionBus = 0, Text = 's';
    private static readonly TimeSpan Holds = TimeSpan.FromMinutes(2);

    /// <summary>
    /// Guards _connection, since Begin runs on a worker and End on a timer thread.
    /// </summary>
    private static readonly Lock Gate = new();
    private static readonly Timer Ending = new(static _ => End());
    /// <summary>
    /// Without the library no request is made, so _connection stays 0 and End has nothing to close.
    /// </summary>
    private static readonly bool IsThere = NativeLibrary.TryLoad(DBus, out var _);
    private static nint _connection;

    public static void Postpone()
    {
        // Touches at 0 and 10 seconds let the connection go at 130, not at 120.
        Ending.Change(Holds, Timeout.InfiniteTimeSpan);
        // The desktop may take its time to answer.
        if (IsThere) Background.Run(Begin);
    }

    private static void Begin()
    {
        lock (Gate)
        {
            if (_connection != 0) return;
            _connection = dbus_bus_get_private(SessionBus, 0);
            // Still 0 after a failure, so the next Postpone tries again.
            if (_connection == 0) return;
            // By default libdbus ends the whole process when a bus connection is lost.
            dbus_connection_set_exit_on_disconnect(_connection, 0);
            var request = dbus_message_new_method_call(Service, Place, Service, "Inhibit");
            var arguments = stackalloc byte[128];
            dbus_message_iter_init_append(request, arguments);
            Append(arguments, AppDomain.CurrentDomain.FriendlyName);
            Append(arguments, "A gamepad is used");
            dbus_connection_send(_connection, request, 0);
            // Sending only queues the message; nothing else here would write it out.
            dbus_connection_flush(_connection);
            dbus_message_unref(request);
        }
    }

    private static void End()
    {
        lock (Gate)
        {
            if (_connection == 0) return;
            // A private connection must be closed before its last reference is dropped.
            dbus_connection_close(_connection);
            dbus_connection_unref(_connection);
            _connection = 0;
        }
    }

    private static void Append(byte* arguments, string text)
    {
        var copy = Marshal.StringToCoTaskMemUTF8(text);
        // The library wants the address of the string pointer and copies the text, so it can be
        // freed right after.
        dbus_message_iter_append_basic(arguments, Text, in copy);
        Marshal.FreeCoTaskMem(copy);
    }

    [LibraryImport(DBus)]
    private static partial nint dbus_bus_get_private(int bus, nint error);

    [LibraryImport(DBus)]
    private static partial void dbus_connection_set_exit_on_disconnect(nint connection, int exits);

    [LibraryImport(DBus, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint dbus_message_new_method_call(string service, string place, string part, string method);

    [LibraryImport(DBus)]
    private static partial void dbus_message_iter_init_append(nint message, byte* arguments);

    [LibraryImport(DBus)]
    private static partial int dbus_message_iter_append_basic(byte* arguments, int kind, in nint value);

    [LibraryImport(DBus)]
    private static partial int dbus_connection_send(nint connection, nint message, nint serial);

    [LibraryImport(DBus)]
    private static partial void dbus_connection_flush(nint connection);

    [LibraryImport(DBus)]
    private static partial void dbus_message_unref(nint message);

    [LibraryImport(DBus)]
    private static partial void dbus_connection_close(nint connection);

    [LibraryImport(DBus)]
    private static partial void dbus_connection_unref(nint connection);
}

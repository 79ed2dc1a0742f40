using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>An event of the X server as its library stores it. Has only the parts that the engine reads.</summary>
[StructLayout(LayoutKind.Explicit)]
internal unsafe struct ServerEvent
{
    [FieldOffset(0)]
    public ServerEventKind Kind;

    [FieldOffset(32)]
    public nuint Window;

    /// <summary>The server's number of the key; 0 for a text that the input method has put together. Only for events of keys.</summary>
    [FieldOffset(84)]
    public int Key;

    /// <summary>One bit for each key that is held. Only for <see cref="ServerEventKind.HeldKeys"/>.</summary>
    [FieldOffset(40)]
    public fixed byte HeldKeys[32];
}

namespace Vantor.Engine;

/// <summary>The kinds of <see cref="ServerEvent"/> that the engine reads, with the X server's numbers.</summary>
internal enum ServerEventKind
{
    KeyPress = 2,
    KeyRelease = 3,
    FocusGained = 9,
    FocusLost = 10,

    /// <summary>Follows <see cref="FocusGained"/>, and lists the keys that are held.</summary>
    HeldKeys = 11,
}

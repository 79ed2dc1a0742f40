namespace Vantor.SDK;

/// <summary>Whether events are recorded and sent.</summary>
internal enum Mode
{
    /// <summary>Events are recorded and sent.</summary>
    Normal,

    /// <summary>Events are stored on the device. They aren't sent, except for the game's events when the game id changes.</summary>
    OnlyRecord,

    /// <summary>Events are dropped.</summary>
    Close,
}

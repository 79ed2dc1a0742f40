namespace Vantor.SDK;

/// <summary>Whether events are recorded and sent.</summary>
internal enum Mode
{
    Normal,

    /// <summary>Events are stored on the device, but not sent.</summary>
    OnlyRecord,

    /// <summary>Events are dropped.</summary>
    Close,
}

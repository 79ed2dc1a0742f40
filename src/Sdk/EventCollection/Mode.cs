namespace Vantor.SDK;

/// <summary>What happens to events.</summary>
internal enum Mode
{
    Normal,

    /// <summary>Events are stored on the device, but not sent.</summary>
    OnlyRecord,

    /// <summary>Events are dropped.</summary>
    Close,
}

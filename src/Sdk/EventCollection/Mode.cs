namespace Vantor.SDK;

/// <summary>What becomes of events.</summary>
internal enum Mode
{
    Normal,

    /// <summary>They are kept on the device, and not sent.</summary>
    OnlyRecord,

    /// <summary>None is taken.</summary>
    Close,
}

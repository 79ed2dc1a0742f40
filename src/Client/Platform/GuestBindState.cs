namespace Vantor.Sys;

/// <summary>Whether the player's account is linked to this device, to another one, or to none.</summary>
public enum GuestBindState
{
    NONE,
    BIND_CURRENT_DEVICE,
    /// <summary>The account is linked to another device.</summary>
    BIND_NO_CURRENT_DEVICE,
}

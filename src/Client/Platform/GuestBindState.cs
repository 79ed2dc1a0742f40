namespace Vantor.Sys;

/// <summary>Which device the player's account knows.</summary>
public enum GuestBindState
{
    NONE,
    BIND_CURRENT_DEVICE,
    BIND_NO_CURRENT_DEVICE,
}

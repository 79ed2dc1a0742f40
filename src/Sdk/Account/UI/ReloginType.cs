namespace Vantor.SDK;

/// <summary>Why a player has to sign in again.</summary>
public enum ReloginType
{
    Expire,

    /// <summary>The account is in use elsewhere.</summary>
    Kick,
}

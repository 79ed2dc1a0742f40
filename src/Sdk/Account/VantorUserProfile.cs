namespace Vantor.SDK;

/// <summary>The profile of a player's account.</summary>
public sealed class VantorUserProfile
{
    /// <summary>Id of the player's account.</summary>
    public string VantorID { get; init; } = "";

    public VantorLoginType LoginType { get; init; }

    /// <summary>The logins that are linked to the account; null until they have been loaded.</summary>
    public List<VantorUserBindingProfile>? BindingProfiles { get; internal set; }

    /// <summary>State of the real-name check. It is only loaded where the check is required.</summary>
    public VantorRealNameVerificationState RealNameVerificationState { get; internal set; } = VantorRealNameVerificationState.Unauthorized;
}

namespace Vantor.SDK;

/// <summary>An account as its owner sees it.</summary>
public sealed class VantorUserProfile
{
    public string VantorID { get; init; } = "";

    public VantorLoginType LoginType { get; init; }

    /// <summary>Null until they have been asked for.</summary>
    public List<VantorUserBindingProfile>? BindingProfiles { get; internal set; }

    /// <summary>Asked for only where players must show who they are.</summary>
    public VantorRealNameVerificationState RealNameVerificationState { get; internal set; } = VantorRealNameVerificationState.Unauthorized;
}

namespace Vantor.SDK;

/// <summary>An account as its owner sees it.</summary>
public sealed record VantorUserProfile(string VantorID, VantorLoginType LoginType)
{
    public List<VantorUserBindingProfile> BindingProfiles { get; init; } = [];

    /// <summary>Asked for only where players must show who they are.</summary>
    public VantorRealNameVerificationState RealNameVerificationState { get; set; } = VantorRealNameVerificationState.Unauthorized;
}

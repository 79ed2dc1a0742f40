namespace Vantor.SDK;

/// <summary>An account as its owner sees it.</summary>
public sealed record VantorUserProfile(string VantorID, VantorLoginType LoginType)
{
    public List<VantorUserBindingProfile> BindingProfiles { get; init; } = [];
}

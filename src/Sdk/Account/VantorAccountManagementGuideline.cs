namespace Vantor.SDK;

/// <summary>The player's account: by what it can be entered, and how something is added to that.</summary>
public sealed class VantorAccountManagementGuideline : AbstractBaseModule
{
    private (VantorSession Session, VantorUserProfile Profile)? _loaded;
    private bool _knowsRealName;

    /// <summary>What the game offers.</summary>
    public IReadOnlyList<VantorLoginType> SupportedLoginTypes { get; set; } = [];

    /// <summary>How the player signs in with accounts of other makers, where the device can do that. Null if he thinks better of it.</summary>
    public Dictionary<VantorLoginType, Func<Task<VantorThirdPartyAuthorizationProfile?>>> ThirdAccountProfileDelegates { get; } = [];

    /// <summary>Asks once for each session, and again for what could not be had.</summary>
    public async Task<(VantorError Error, VantorUserProfile? Profile)> LoadUser()
    {
        const string nobody = "111501";
        var session = VantorSession.currentSession;
        if (session == null)
        {
            return (new(nobody), null);
        }
        var profile = _loaded is { } loaded && loaded.Session == session ? loaded.Profile : null;
        if (profile == null)
        {
            var (error, bindings) = await session.RequestBindingProfile(SupportedLoginTypes);
            if (error.IsOccurred)
            {
                return (error, null);
            }
            profile = new VantorUserProfile(session.VantorID, session.LoginType) { BindingProfiles = bindings! };
            (_loaded, _knowsRealName) = ((session, profile), false);
        }
        if (Configuration.InMainlandChina && !_knowsRealName && (await ModulesManager.ShareInstance.Get<VantorRealNameVerification>().RequestState()).Result is { } papers)
        {
            profile.RealNameVerificationState = papers.State;
            _knowsRealName = true;
        }
        return (VantorError.NoneError, profile);
    }

    /// <summary>Lets the player sign in with something else than his device.</summary>
    public async Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Proof)> GetThirdAccountAuthorizationProfile(VantorLoginType type)
    {
        const string noProof = "115401";
        return type switch
        {
            VantorLoginType.VantorAccount => await VantorAccountLoginManager.Login(),
            VantorLoginType.Apple => await VantorAppleLoginManager.Login(),
            _ => ThirdAccountProfileDelegates.TryGetValue(type, out var ask) && await ask() is { } proof ? (VantorError.NoneError, proof) : (new(noProof), null),
        };
    }

    /// <summary>Another account of the player's shall lead to this one, too.</summary>
    /// <returns>If it leads to another one already, that one's id.</returns>
    public async Task<(VantorError Error, string VantorID)> Bind(VantorLoginType type)
    {
        var (failure, proof) = await GetThirdAccountAuthorizationProfile(type);
        if (proof == null)
        {
            return (failure, "");
        }
        var session = VantorSession.currentSession!;
        var (error, account, binding) = await session.BindToThirdPartyAccount(proof);
        if (binding != null && _loaded is { } loaded && loaded.Session == session)
        {
            loaded.Profile.BindingProfiles.Add(binding);
        }
        return (error, account);
    }
}

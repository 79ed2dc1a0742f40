namespace Vantor.SDK;

/// <summary>The player's account as it is known here: by what it can be entered, and whether he has shown who he is.</summary>
public sealed class VantorAccountManagementGuideline : AbstractBaseModule
{
    private const string _tag = nameof(VantorAccountManagementGuideline);

    private VantorUserProfile? _userProfile;

    public VantorAccountManagementGuideline() => UniformLogger.Info(_tag, "new VantorAccountManagementGuideline");

    /// <summary>What the game offers.</summary>
    public IReadOnlyList<VantorLoginType> SupportedLoginTypes { get; set; } = [];

    /// <summary>What is known without asking, which may be nothing.</summary>
    public VantorUserProfile GetUserProfile()
    {
        if (_userProfile == null)
        {
            UniformLogger.Info(_tag, "userProfile == null");
            _userProfile = new();
        }
        return _userProfile;
    }

    /// <summary>Somebody else plays now.</summary>
    public void ClearAccountInfo() => _userProfile = null;

    /// <summary>The player has added it himself. As long as the others aren't known it isn't kept: they are asked for together.</summary>
    public void AddUserBindingProfile(VantorUserBindingProfile? binding)
    {
        if (binding != null)
        {
            _userProfile?.BindingProfiles?.Add(binding);
        }
    }

    /// <summary>Bindings are asked for once, the real name each time but the first of a player who has none.</summary>
    /// <returns>A profile with an error is one without an answer about the real name.</returns>
    public async Task<(VantorError Error, VantorUserProfile? Profile)> LoadUser()
    {
        const string nobody = "111501";
        if (_userProfile is not { BindingProfiles: not null } profile)
        {
            if (VantorSession.currentSession is not { } session)
            {
                return (new(nobody), null);
            }
            profile = _userProfile = new() { VantorID = session.VantorID, LoginType = session.LoginType };
            var error = await LoadBindings(session, profile);
            if (error.IsOccurred || profile.BindingProfiles is not { Count: > 0 })
            {
                return (error, error.IsNone ? profile : null);
            }
        }
        else
        {
            UniformLogger.Info(_tag, VantorSession.currentSession != null ? "VantorSession.currentSession != null" : "VantorSession.currentSession == null");
        }
        return (Configuration.InMainlandChina ? await LoadRealNameState(profile) : VantorError.NoneError, profile);
    }

    private async Task<VantorError> LoadBindings(VantorSession session, VantorUserProfile profile)
    {
        UniformLogger.Info(_tag, $"requestBindingProfileAndRealNameVerification proxy:{SupportedLoginTypes.GetHashCode()}");
        var (error, bindings) = await session.RequestBindingProfile(string.Join(',', SupportedLoginTypes.Select(VantorLoginTypeHelper.GetLoginTypeName)));
        if (error.IsOccurred)
        {
            return error;
        }
        try
        {
            profile.BindingProfiles = bindings!.ConvertAll(VantorUserBindingProfile.Parse);
            return VantorError.NoneError;
        }
        catch (Exception wrong) // an answer can be wrong in every way
        {
            UniformLogger.Exception(_tag, "a binding can't be read", wrong);
            return VantorError.Instantiated("111505", "10", ServiceAnswer.Unreadable);
        }
    }

    /// <summary>An earlier answer is as good as a new one.</summary>
    private static async Task<VantorError> LoadRealNameState(VantorUserProfile profile)
    {
        var (error, papers) = await ModulesManager.ShareInstance.Get<VantorRealNameVerification>().RequestState();
        if (papers == null)
        {
            return error;
        }
        profile.RealNameVerificationState = papers.State;
        return VantorError.NoneError;
    }
}

namespace Vantor.SDK;

/// <summary>The SDK's module for managing the player's account. Caches the account's profile.</summary>
public sealed class VantorAccountManagementGuideline : AbstractBaseModule
{
    private const string _tag = nameof(VantorAccountManagementGuideline);

    private VantorUserProfile? _userProfile;

    public VantorAccountManagementGuideline() => UniformLogger.Info(_tag, "new VantorAccountManagementGuideline");

    /// <summary>The login types that the game supports. Only linked logins of these types are loaded.</summary>
    public IReadOnlyList<VantorLoginType> SupportedLoginTypes { get; set; } = [];

    /// <summary>Returns the cached profile, which is empty if nothing has been loaded yet.</summary>
    public VantorUserProfile GetUserProfile()
    {
        if (_userProfile == null)
        {
            UniformLogger.Info(_tag, "userProfile == null");
            _userProfile = new();
        }
        return _userProfile;
    }

    /// <summary>Clears the cached profile, because a player has signed in.</summary>
    public void ClearAccountInfo() => _userProfile = null;

    /// <summary>Adds a newly linked login to the cached profile. Does nothing if the linked logins aren't cached yet.</summary>
    public void AddUserBindingProfile(VantorUserBindingProfile? binding)
    {
        if (binding != null)
        {
            _userProfile?.BindingProfiles?.Add(binding);
        }
    }

    /// <summary>
    /// Loads the profile: the linked logins, unless they are cached, and the state of the real-name check. If this state can't be loaded,
    /// returns the profile without it, together with the error.
    /// </summary>
    public async Task<(VantorError Error, VantorUserProfile? Profile)> LoadUser()
    {
        const string notSignedIn = "111501";
        if (_userProfile is not { BindingProfiles: not null } profile)
        {
            if (VantorSession.currentSession is not { } session)
            {
                return (new(notSignedIn), null);
            }
            profile = _userProfile = new() { VantorID = session.VantorID, LoginType = session.LoginType };
            var error = await LoadBindings(session, profile);
            // The first call skips the real-name check for accounts without linked logins.
            if (error.IsOccurred || profile.BindingProfiles is not { Count: > 0 })
            {
                return (error, error.IsNone ? profile : null);
            }
        }
        else
        {
            UniformLogger.Info(_tag, VantorSession.currentSession != null ? "VantorSession.currentSession != null" : "VantorSession.currentSession == null");
        }
        // Only players in mainland China must verify their real names.
        return (Configuration.InMainlandChina ? await LoadRealNameState(profile) : VantorError.NoneError, profile);
    }

    private async Task<VantorError> LoadBindings(VantorSession session, VantorUserProfile profile)
    {
        UniformLogger.Info(_tag, $"requestBindingProfileAndRealNameVerification proxy:{SupportedLoginTypes.GetHashCode()}"); // the number identifies the list of login types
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
        catch (Exception exception) // a malformed answer can cause any kind of exception
        {
            const string unreadableBinding = "111505";
            UniformLogger.Exception(_tag, "a binding can't be read", exception);
            return VantorError.Instantiated(unreadableBinding, ErrorSituation.RefusedOrOther, ServiceAnswer.Unreadable);
        }
    }

    /// <summary>Loads the state of the real-name check. If that fails, uses the last saved state.</summary>
    private static async Task<VantorError> LoadRealNameState(VantorUserProfile profile)
    {
        var (error, verification) = await ModulesManager.ShareInstance.Get<VantorRealNameVerification>().RequestState();
        if (verification == null)
        {
            return error;
        }
        profile.RealNameVerificationState = verification.State;
        return VantorError.NoneError;
    }
}

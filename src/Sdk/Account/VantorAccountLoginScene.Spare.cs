namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class VantorAccountLoginScene
{
    /// <summary>Sets where the player signs in. The default is <see cref="VantorAccountLoginBehavior.Browser"/>.</summary>
    public VantorAccountLoginScene SetBehavior(VantorAccountLoginBehavior behavior)
    {
        _behavior = behavior;
        return this;
    }

    /// <summary>Sets whether the player is a reviewer of an app store. By default, the configuration determines this.</summary>
    public VantorAccountLoginScene SetGameAudting(bool isForAudting)
    {
        _isReviewer = isForAudting;
        return this;
    }
}

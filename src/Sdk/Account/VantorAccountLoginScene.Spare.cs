namespace Vantor.SDK;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class VantorAccountLoginScene
{
    public VantorAccountLoginScene SetBehavior(VantorAccountLoginBehavior behavior)
    {
        _behavior = behavior;
        return this;
    }

    /// <summary>Sets whether the player is a reviewer of an app store. By default, the configuration determines this.</summary>
    public VantorAccountLoginScene SetGameAudting(bool isForAudting)
    {
        _isForAudting = isForAudting;
        return this;
    }
}

namespace Vantor.SDK;

/// <summary>Callbacks for advertising statistics. Those with a result return whether the event was recorded. If not, they may be called again later.</summary>
public interface VantorAdvertisingListener
{
    /// <summary>Called before the SDK starts.</summary>
    void ShouldInitialize()
    {
    }

    bool OnInstall();

    /// <summary>Called after the first login on this device, also with an existing account.</summary>
    bool OnSignUp(VantorSession session);

    /// <summary>Called at the first login of each day.</summary>
    void OnLaunch(VantorSession session);

    /// <summary>Called when the player logs in on the day after the first login.</summary>
    /// <param name="session">The session of the first login, which the SDK has stored.</param>
    bool OnDayTwoRetension(VantorSession session);
}

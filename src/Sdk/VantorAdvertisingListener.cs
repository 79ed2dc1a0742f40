namespace Vantor.SDK;

/// <summary>Hears how players come and stay. True means that it has been noted; otherwise it is told again at a later occasion.</summary>
public interface VantorAdvertisingListener
{
    /// <summary>The SDK begins to start.</summary>
    void ShouldInitialize()
    {
    }

    bool OnInstall();

    bool OnSignUp(VantorSession session);

    /// <summary>Once a day.</summary>
    void OnLaunch(VantorSession session);

    bool OnDayTwoRetension(VantorSession session);
}

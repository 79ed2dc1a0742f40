namespace Vantor.Sys.Solider.Data;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SoliderData
{
    public int SoliderId
    {
        get => HeroId;
        set => HeroId = value;
    }

    /// <summary>
    /// When the soldier reaches the next level, in seconds of the server clock; 0 for none. Reading this value also completes an upgrade that is due.
    /// </summary>
    public ulong UpgradeTime
    {
        get
        {
            GetLeftUpgradeTime();
            return _UpgradeTime;
        }
    }
}

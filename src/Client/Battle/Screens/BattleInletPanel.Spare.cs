using Vantor.UI.Arena.Peak;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Battle;

/// <content>Ready for use, called by nothing yet: these arenas are entered without a choice.</content>
public sealed partial class BattleInletPanel
{
    public void OpenArenaTab() => OpenTab(InletType.ShowdownArena);

    /// <summary>The player's season as a raider, before the next raid.</summary>
    public void OpenPlunderTab()
    {
        curInletType = InletType.Plunder;
        SkyArenaViewPanel.Open();
    }

    /// <summary>It has no card of its own.</summary>
    public static void OpenPeakArenaTab() => ArenaPeakViewPanel.Open();
}

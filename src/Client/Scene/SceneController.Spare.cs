using Vantor.Battle;

namespace Vantor.Controller.Scene;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SceneController
{
    /// <summary>Enters a separate view for replays, but starts no replay.</summary>
    /// <param name="combatType">Not used.</param>
    public void EnterBattleRecord(E_CombatType combatType) => Enter(E_ViewStatus.Battle_Record, onEnter: null, onBack: null);

    /// <summary>Returns from the view for layouts to the previous view.</summary>
    public void BackLayoutManager() => Back();

    /// <summary>Enters a map that is meant for the tutorial. The tutorial doesn't use it yet.</summary>
    public void EnterNewGuideMap() => Enter(E_ViewStatus.NEWGUIDE_MAP, _EnterNewGuideMap, _ExitNewGuideMap);

    public void LeaveNewGuideMap() => LeaveMap(E_ViewStatus.NEWGUIDE_MAP, NewGuideSceneController.GetInstance().LeaveScene);
}

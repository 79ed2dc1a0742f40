using Vantor.Battle;

namespace Vantor.Controller.Scene;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SceneController
{
    public void EnterBattleRecord(E_CombatType combatType) => Enter(E_ViewStatus.Battle_Record, null, null);

    public void BackLayoutManager() => Back();

    public void EnterNewGuideMap() => Enter(E_ViewStatus.NEWGUIDE_MAP, _EnterNewGuideMap, _ExitNewGuideMap);

    public void LeaveNewGuideMap() => LeaveMap(E_ViewStatus.NEWGUIDE_MAP, NewGuideSceneController.GetInstance().LeaveScene);
}

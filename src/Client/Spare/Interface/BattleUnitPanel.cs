using BattleServerMsg;

namespace Vantor.UI.Battle;

/// <summary>For developers: a panel with a button that lets the player join battle 1. Its input fields have no effect.</summary>
public sealed class BattleUnitPanel : UIBase_Panel
{
    private const ulong _battleId = 1;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.BattleUnitPanel_prefab;

    public override void OnCreate() => Controls.OnClick("AddBattle", OnAddBattleRequest);

    private static void OnAddBattleRequest() => Send(new MSG_REQUEST_JOIN_BATTLE { BattleId = _battleId });
}

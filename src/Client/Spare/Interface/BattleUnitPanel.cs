using BattleServerMsg;

namespace Vantor.UI.Battle;

/// <summary>For developers: a panel whose button joins a running battle. The server decides whom the player supports, and on which side.</summary>
public sealed class BattleUnitPanel : UIBase_Panel
{
    /// <summary>Id of the battle that the button joins.</summary>
    private const ulong _battle = 1;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.BattleUnitPanel_prefab;

    public override void OnCreate() => Controls.OnClick("AddBattle", OnAddBattleRequest);

    private static void OnAddBattleRequest() => Send(new MSG_REQUEST_JOIN_BATTLE { BattleId = _battle });
}

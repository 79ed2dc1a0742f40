namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The tip that explains the seasons of raids and of the Peak Arena.</summary>
public sealed class GO_TimeTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.GO_TimeTip_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but a click beside the tip doesn't reach what is behind it
}

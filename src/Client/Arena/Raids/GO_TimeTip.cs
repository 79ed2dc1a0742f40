namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The tip that explains what the seasons of raids and of the Peak Arena are, and when they end.</summary>
public sealed class GO_TimeTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.GO_TimeTip_prefab;

    /// <summary>Returns 0: what is behind the tip isn't dimmed.</summary>
    public override int NeedShowPanelBase() => 0;
}

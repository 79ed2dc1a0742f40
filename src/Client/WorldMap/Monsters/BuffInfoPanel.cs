namespace Vantor.UI.World;

/// <summary>The panel that describes a buff.</summary>
public sealed class BuffInfoPanel : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.World.Prefab.BuffInfoPanel_prefab;

    public override void OnCreate() => CloseWith("Btn_Close");

    public void Init(int buffId)
    {
        Controls.Get<Image>("BuffIcon").Sprite = UIResourcesMgr.GetInstance().GetBuffIcon(buffId);
        if (SchemeMgr.singleton.GetBuffInfoMgr().GetBuffInfo(buffId) is { } buff)
        {
            Controls.Get<Label>("Text_NameLV").Text = Text(buff.NameId);
            Controls.Get<Label>("Text_Desc").Text = Text(buff.TextId);
        }
    }
}

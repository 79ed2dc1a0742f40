namespace Vantor.UI.Activity;

/// <summary>The gifts for the first top-up by themselves, outside of the activity centre.</summary>
public sealed class FirstChargePanel : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.FirstCharge.Prefab.FirstCharge_prefab;

    public override void OnCreate()
    {
        SkinObject.AddComponent<FirstCharge>();
        this.Hear(SysMessageTypes.SMT_Activity_ClosePanel, () => Close());
    }
}

namespace Vantor.UI.Login;

/// <summary>The game's logo, shown above everything except the tutorial.</summary>
public sealed class LogoTip : UIBase_Msg
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Login.prefab.LogoTip_prefab;

    public override void OnCreate() => LoginLoader.SetLocalSprite(Controls.Get<Image>("Image_Logo"), "logo.png");
}

using Vantor.UI.UIAnimation;

namespace Vantor.UI.Role;

/// <summary>The message that the player has gained power. It closes by itself.</summary>
public sealed class PowerUpTip : UIBase_Msg
{
    public PowerUpTip()
    {
        OpenAnimatonId = -1; // no animation, because the banner has its own
        CloseAnimatonId = -1;
        BloackRay = false; // clicks reach what is behind the message
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.PowerUpTip_prefab;

    public void Show(int gain)
    {
        Controls.Get<Label>("Text_Title").Text = Text(SharedTexts.PowerUp);
        Controls.Get<Label>("Text_Power_Add").Text = $"+{gain}";
        Controls.Get("GO_Banner").GetComponent<UIAnimationCtrl>()!.Play(IndexId: 1, _ => Close()); // the first animation that the skin defines for the banner
    }
}

using Vantor.Controller.Sound;
using Vantor.Render;

namespace Vantor.UI.Account;

/// <summary>The panel for the volume, the graphics quality, full screen and push notifications.</summary>
public sealed class SettingPanel : UIBase_Info
{
    private Toggle _fullScreen = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.SettingPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var sounds = SoundController.singleton;
        InitVolume("Slider_Music", "Text_MusicValue", sounds.GetMusicVolume(), value => sounds.SetMusicVolume(value, saveUser: true));
        InitVolume("Slider_SoundEffect", "Text_SoundEffectValue", sounds.GetSoundEffectVolume(), value => sounds.SetSoundEffectVolume(value, saveUser: true));
        Controls.OnClick("Button_Settion", () => Fold("GO_Setting", "Image_Setting")); // the volume
        Controls.OnClick("Button_Adv", () => Fold("GO_Adv", "Image_Adv")); // the graphics quality

        var qualities = Controls.Get("GO_Quality").AddComponent<TabCtrl>();
        qualities.InitTab("Quality");
        qualities.ItemClickEvent += OnQualityClick;
        qualities.SetSelectedTab((int)QualitySettingMgr.singleton.GetQualityLevel() - 1);

        _fullScreen = Controls.Get<Toggle>("Toggle_FullScreen");
        _fullScreen.IsOn = Loop.Platform.IsFullScreen;
        _fullScreen.Changed.Add(static isOn => Loop.Platform.IsFullScreen = isOn);
        Controls.OnClick("Button_SetPush", static () => UIMgr.instance.OpenPanel<PushSettingPanel>());
    }

    protected override void Frame() => _fullScreen.IsOn = Loop.Platform.IsFullScreen; // F11 changes it as well

    private void InitVolume(string slider, string label, int volume, Action<int> change)
    {
        var control = Controls.Get<Slider>(slider);
        var text = Controls.Get<Label>(label);
        control.Value = volume / 100f;
        text.Text = volume.ToString();
        control.Changed.Add(value =>
        {
            var percent = (int)(value * 100);
            text.Text = percent.ToString();
            change(percent);
        });
    }

    /// <summary>Folds or unfolds a part of the settings, and turns its arrow.</summary>
    private void Fold(string section, string arrow)
    {
        Controls.Get(section).SetActive(!Controls.Get(section).ActiveSelf);
        var arrowTransform = Controls.Get(arrow).Transform;
        arrowTransform.LocalScale = arrowTransform.LocalScale with { Y = -arrowTransform.LocalScale.Y };
    }

    private static bool OnQualityClick(SceneObject tab, int id)
    {
        const int qualityChangedText = 93059;
        // Quality levels count from 1, tabs from 0.
        if ((int)QualitySettingMgr.singleton.GetQualityLevel() != id + 1)
        {
            QualitySettingMgr.singleton.SetQualityLevel(id + 1);
            Toast(qualityChangedText);
        }
        return true;
    }
}

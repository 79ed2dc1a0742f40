using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Controller.Sound;
using Vantor.Render;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Compents;

namespace Vantor.UI.Account;

/// <summary>How loud the game is, and how fine its picture. Every change counts at once.</summary>
public sealed class SettingPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.SettingPanel_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var sounds = SoundController.singleton;
        Init("Slider_Music", "Text_MusicValue", sounds.GetMusicVolume(), value => sounds.SetMusicVolume(value, true));
        Init("Slider_SoundEffect", "Text_SoundEffectValue", sounds.GetSoundEffectVolume(), value => sounds.SetSoundEffectVolume(value, true));

        var qualities = Controls.Get("GO_Quality").AddComponent<TabCtrl>();
        qualities.InitTab("Quality");
        qualities.SetSelectedTab((int)QualitySettingMgr.singleton.GetQualityLevel() - 1);
        qualities.ItemSelectEvent += OnQualitySelected;
    }

    private void Init(string slider, string label, int volume, Action<int> change)
    {
        var (control, text) = (Controls.Get<Slider>(slider), Controls.Get<Label>(label));
        control.Value = volume / 100f;
        text.Text = volume.ToString();
        control.Changed.Add(value =>
        {
            var percent = (int)(value * 100);
            text.Text = percent.ToString();
            change(percent);
        });
    }

    private static void OnQualitySelected(SceneObject tab, bool selected, int TabId)
    {
        const int changed = 93059;
        if (selected)
        {
            QualitySettingMgr.singleton.SetQualityLevel(TabId + 1);
            MessagePanelMgr.GetInstance().ShowMessage(changed);
        }
    }
}

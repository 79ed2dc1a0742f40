using Vantor.Controller.Sound;
using Vantor.Render;

namespace Vantor.UI.Account;

/// <summary>How loud the game is, and how fine its picture, on a skin that has the controls for it. Every change counts at once.</summary>
internal static class SoundAndPicture
{
    public static void Show(ControlIndex skin)
    {
        var sounds = SoundController.singleton;
        Init(skin, "Slider_Music", "Text_MusicValue", sounds.GetMusicVolume(), value => sounds.SetMusicVolume(value, true));
        Init(skin, "Slider_SoundEffect", "Text_SoundEffectValue", sounds.GetSoundEffectVolume(), value => sounds.SetSoundEffectVolume(value, true));

        var qualities = skin.Get("GO_Quality").AddComponent<TabCtrl>();
        qualities.InitTab("Quality");
        qualities.SetSelectedTab((int)QualitySettingMgr.singleton.GetQualityLevel() - 1);
        qualities.ItemSelectEvent += OnQualitySelected;
    }

    private static void Init(ControlIndex skin, string slider, string label, int volume, Action<int> change)
    {
        var control = skin.Get<Slider>(slider);
        var text = skin.Get<Label>(label);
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
            Toast(changed);
        }
    }
}

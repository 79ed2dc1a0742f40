namespace Vantor.UI.Role;

/// <content>The part that shows the hero's rune. A rune has no effect below a certain hero level. A hero who is reset to level 1 keeps it.</content>
public sealed partial class HeroShowPanel
{
    private void ShowRune()
    {
        const int worksFromLevelText = 695026;
        var runes = SchemeMgr.singleton.GetHeroRuneInfoMgr();
        var rune = runes.GetHeroRuneInfo(_HeroData.RuneId);
        Controls.Get("Btn_Rune").SetActive(_HeroData is { IsOwned: true, IsGuest: false } && (rune != null || _HeroData.Level >= runes.GetHeroRuneInfoList().OpenLv));
        Controls.Get("Image_Rune").SetActive(rune != null);
        Controls.Get("Image_NoRune").SetActive(rune == null);
        Controls.Get<Label>("Text_Rune").Text = rune == null ? Text(SharedTexts.NoRune) : $"{Text(rune.NameId)}  {GameStringMgr.GetInstance().GetLv()}{rune.Lv}";
        Controls.Get<Label>("Text_RuneGain").Text = rune == null ? Text(SharedTexts.HowToGetRune) : RuneGains.Of(rune);
        if (rune != null)
        {
            if (runes.GetActive(rune.Id, _HeroData.Level) == null)
            {
                Controls.Get<Label>("Text_RuneGain").Text = Text(worksFromLevelText, runes.GetHeroRuneInfoList().OpenLv.ToString());
            }
            Controls.Get<Image>("Image_Rune").Sprite = RuneGains.PictureOf(rune);
        }
    }
}

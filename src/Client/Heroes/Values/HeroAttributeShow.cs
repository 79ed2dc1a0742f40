using System.Globalization;
using ArenaMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Hero;

/// <summary>
/// Fills the rows of a skin that show a hero's values, each named GO_Att and the number of its value: GO_Att2 is his health. A skin
/// has the rows that it wants to show.
/// </summary>
public static class HeroAttributeShow
{
    private static readonly Dictionary<int, (int Name, Func<HeroAttribute, string> Value)> _kinds = new()
    {
        [1] = (20001, static hero => Write(Math.Truncate(hero.GetPower()))),
        [2] = (20007, static hero => Write(hero.Hp_Add_f)),
        [3] = (20008, static hero => Write(hero.Atk_Add_f)),
        [4] = (6040, static hero => Write(hero.Armor_Add_f)),
        [6] = (20011, static hero => Seconds(hero.ReviveTime)),
        [7] = (20012, static hero => Write(hero.Crit_Add)),
        [8] = (20013, static hero => Write(hero.Hit_Add)),
        [9] = (20014, static hero => Write(hero.Dodge_Add)),
        [10] = (20015, static hero => hero.AtkDistance),
        [11] = (20016, static hero => Seconds(hero.Cooldown_Add)),
        [12] = (20017, static hero => Write(hero.Move_Add)),
        [13] = (20018, static hero => hero.ArmyType_Str),
        [14] = (20019, static hero => hero.AtackTarget_Str),
        [27] = (20025, static hero => hero.HpRate_Text),
        [28] = (20023, static hero => hero.AtkRate_Text),
        [29] = (20024, static hero => hero.ArmorRate_Text),
    };

    /// <summary>Health and attack.</summary>
    private static readonly int[] _main = [2, 3];

    /// <param name="before">Another state of the hero: what he has gained since stands beside each value.</param>
    /// <param name="hidesUnchanged">Rows without a gain aren't shown.</param>
    public static void ShowHeroAttribute(ControlIndex skin, HeroAttribute hero, HeroAttribute? before = null, bool hidesUnchanged = false)
    {
        foreach (var (number, (name, value)) in _kinds)
        {
            var row = skin.GetObject($"GO_Att{number}");
            if (row == null)
            {
                continue;
            }
            var controls = row.Controls();
            controls.Get<Label>("Text_Name").Text = Text(name);
            controls.Get<Image>("Image_Name").Sprite = UIResourcesMgr.GetInstance().GetHeroAttributeIcon(number);
            var gain = before == null ? "" : GetAddString(value(hero), value(before));
            var shown = controls.Get<Label>("Text_Value");
            if (gain != "" && shown.Text != "" && shown.Text != value(hero) && row.TryGetComponent<UIEffectCtrl>(out var effect))
            {
                UIEffectPlayer.GetInstance().PlayUIEffect(row, effect.UIEffectId);
            }
            shown.Text = value(hero);
            controls.Get<Label>("Text_AddValue").Text = gain;
            controls.Get("Text_AddValue").SetActive(gain != "");
            row.SetActive(gain != "" || !hidesUnchanged);
        }
    }

    /// <summary>What a hero would gain, in a few words: "Health +93  Attack +7".</summary>
    public static string GainOf(HeroData after, HeroData now)
    {
        var values = new HeroAttribute(after);
        var former = new HeroAttribute(now);
        return string.Join("  ", _main.Select(number => (_kinds[number].Name, Gain: GetAddString(_kinds[number].Value(values), _kinds[number].Value(former))))
            .Where(static gain => gain.Gain != "").Select(static gain => $"{Text(gain.Name)} {gain.Gain}"));
    }

    /// <summary>The combat power of another player's heroes together.</summary>
    /// <param name="book">The level of his handbook, where it counts.</param>
    public static double GetPowerSum(IEnumerable<PROXY_HERO_DATA> heroes, int book = 0) => heroes.Sum(hero => new HeroAttribute(
        new HeroData
        {
            HeroId = hero.HeroId,
            Level = (ushort)hero.Level,
            Star = (ushort)hero.Star,
            BreakLv = hero.BreakLv,
            MapLevel = (short)hero.HandhookLv,
            RuneId = hero.RuneId,
        }, book).GetPower());

    /// <summary>The combat power of some of the player's own heroes together.</summary>
    public static double GetPowerSum_Self(IEnumerable<int> heroes) =>
        heroes.Select(HeroSys.GetInstance().GetHeroDataByHeroId).OfType<HeroData>().Sum(static hero => new HeroAttribute(hero).GetPower());

    /// <summary>"+20", "-5", or empty for texts and for no difference.</summary>
    private static string GetAddString(string now, string before) =>
        double.TryParse(now, CultureInfo.InvariantCulture, out var value) && double.TryParse(before, CultureInfo.InvariantCulture, out var former) && value != former
            ? (value - former).ToString("+0;-0", CultureInfo.InvariantCulture) : "";

    private static string Seconds(double milliseconds) => $"{(milliseconds / 1000).ToString("0.#", CultureInfo.InvariantCulture)}{GameStringMgr.GetInstance().GetTime_s()}";

    private static string Write(double value) => value.ToString("0", CultureInfo.InvariantCulture);
}

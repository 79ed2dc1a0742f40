using ArenaMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Hero;

/// <summary>
/// Fills the rows of a skin that show a hero's values, each named GO_Att and the number of its value: GO_Att2 is his health. A skin
/// has the rows that it wants to show.
/// </summary>
public static partial class HeroAttributeShow
{
    /// <summary>The first belongs to GO_Att1.</summary>
    private static readonly HeroAttributeData[] HeroAttributes =
    [
        new("ComPow_Add", 20001, static hero => hero.ComPow_Add),
        new("Hp_Add", 20007, static hero => hero.Hp_Add_f),
        new("Atk_Add", 20008, static hero => hero.Atk_Add_f),
        new("Armor_Add", 6040, static hero => hero.Armor_Add_f),
        new("Res", 20010),
        new("ReviveTime", 20011, static hero => hero.ReviveTime),
        new("Crit_Add", 20012, static hero => hero.Crit_Add),
        new("Hit_Add", 20013, static hero => hero.Hit_Add),
        new("Dodge_Add", 20014, static hero => hero.Dodge_Add),
        new("AtkDistance", 20015, static hero => hero.AtkDistance),
        new("Cooldown_Add", 20016, static hero => hero.Cooldown_Add),
        new("Move_Add", 20017, static hero => hero.Move_Add),
        new("ArmyType_Str", 20018, static hero => hero.ArmyType_Str),
        new("AtackTarget_Str", 20019, static hero => hero.AtackTarget_Str),
        new("", 20030),
        new("", 20002),
        new("RaceName", 20003, static hero => hero.RaceName),
        new("JobName", 20002, static hero => hero.JobName),
        new("SkillName", 20002, static hero => hero.SkillName),
        new("SkillText", 20002, static hero => hero.SkillText),
        new("SkillExplain", 20002, static hero => hero.SkillExplain),
        new("SkillLevel", 20002, static hero => hero.SkillLevel),
        new("NameText", 20002, static hero => hero.NameText),
        new("Consumption", 20002, static hero => hero.Consumption),
        new("ReviveTime", 20002, static hero => hero.ReviveTime),
        new("ComPow", 20001, static hero => hero.ComPow),
        new("HpRate_Text", 20025, static hero => hero.HpRate, "%"),
        new("AtkRate_Text", 20023, static hero => hero.AtkRate, "%"),
        new("ArmorRate_Text", 20024, static hero => hero.ArmorRate, "%"),
    ];

    /// <summary>What pictures show, the first one first.</summary>
    private static readonly Func<HeroAttribute, int>[] HeroImages =
        [static hero => hero.SkillImage, static hero => hero.RaceImage, static hero => hero.TalentImage, static hero => hero.TalentImage2];

    /// <param name="before">Another state of the hero: what he has gained since stands beside each value.</param>
    /// <param name="hidesUnchanged">Rows without a gain aren't shown.</param>
    public static void ShowHeroAttribute(ControlIndex skin, HeroAttribute hero, HeroAttribute? before = null, bool hidesUnchanged = false)
    {
        for (var i = 0; i < HeroAttributes.Length; i++)
        {
            var row = skin.GetObject($"GO_Att{i + 1}");
            if (row != null)
            {
                row.GetOrAddComponent<HeroAttributeCtrl>().Show(HeroAttributes[i], i + 1, hero, before, hidesUnchanged);
            }
        }
    }

    /// <summary>The rows flash whose values have changed.</summary>
    public static void PlayUIEffect(ControlIndex skin)
    {
        for (var i = 1; i <= HeroAttributes.Length; i++)
        {
            var row = skin.GetObject($"GO_Att{i}");
            if (row != null && row.TryGetComponent<HeroAttributeCtrl>(out var value))
            {
                value.PlayUIEffect();
            }
        }
    }

    /// <param name="pictures">Up to four, for his skill, his race and his two talents. Null leaves one out.</param>
    public static void ShowAttributeImage(HeroAttribute hero, params ReadOnlySpan<IAttributeShow?> pictures)
    {
        for (var i = 0; i < Math.Min(pictures.Length, HeroImages.Length); i++)
        {
            pictures[i]?.Show(HeroImages[i](hero));
        }
    }

    /// <summary>What a hero would gain, in a few words: "Health +93  Attack +7".</summary>
    public static string GainOf(HeroData after, HeroData now)
    {
        var (values, former) = (new HeroAttribute(after), new HeroAttribute(now));
        return string.Join("  ", HeroAttributes.Where(static kind => kind.FieldName is "Hp_Add" or "Atk_Add")
            .Select(kind => (kind.FieldNameId, Gain: kind.GetAddString(values, former)))
            .Where(static gain => gain.Gain != "").Select(static gain => $"{Text(gain.FieldNameId)} {gain.Gain}"));
    }

    /// <summary>The combat power of another player's heroes together, each as it stands on his card.</summary>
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
}

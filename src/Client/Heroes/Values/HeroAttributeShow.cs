using ArenaMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Hero;

/// <summary>Shows a hero's values in the rows of a skin. A row is named GO_Att and the number of its value, for example GO_Att2 for health.</summary>
public static partial class HeroAttributeShow
{
    /// <summary>The kinds of hero values. Some have no function that reads the value from the hero, so their rows stay empty.</summary>
    private static readonly HeroAttributeData[] HeroAttributes =
    [
        new(1, "ComPow_Add", 20001, static hero => hero.ComPow_Add),
        new(2, "Hp_Add", 20007, static hero => hero.Hp_Add_f),
        new(3, "Atk_Add", 20008, static hero => hero.Atk_Add_f),
        new(4, "Armor_Add", 6040, static hero => hero.Armor_Add_f),
        new(5, "Res", 20010),
        new(6, "ReviveTime", 20011, static hero => hero.ReviveTime),
        new(7, "Crit_Add", 20012, static hero => hero.Crit_Add),
        new(8, "Hit_Add", 20013, static hero => hero.Hit_Add),
        new(9, "Dodge_Add", 20014, static hero => hero.Dodge_Add),
        new(10, "AtkDistance", 20015, static hero => hero.AtkDistance),
        new(11, "Cooldown_Add", 20016, static hero => hero.Cooldown_Add),
        new(12, "Move_Add", 20017, static hero => hero.Move_Add),
        new(13, "ArmyType_Str", 20018, static hero => hero.ArmyType_Str),
        new(14, "AtackTarget_Str", 20019, static hero => hero.AtackTarget_Str),
        // No skin shows the kinds 15 to 26 yet. Most of them have no title of their own.
        new(15, "", 20030),
        new(16, "", 20002),
        new(17, "RaceName", 20003, static hero => hero.RaceName),
        new(18, "JobName", 20002, static hero => hero.JobName),
        new(19, "SkillName", 20002, static hero => hero.SkillName),
        new(20, "SkillText", 20002, static hero => hero.SkillText),
        new(21, "SkillExplain", 20002, static hero => hero.SkillExplain),
        new(22, "SkillLevel", 20002, static hero => hero.SkillLevel),
        new(23, "NameText", 20002, static hero => hero.NameText),
        new(24, "Consumption", 20002, static hero => hero.Consumption),
        new(25, "ReviveTime", 20002, static hero => hero.ReviveTime),
        new(26, "ComPow", 20001, static hero => hero.ComPow), // only a part of the power; the whole power is ComPow_Add
        new(27, "HpRate_Text", 20025, static hero => hero.HpRate, "%"),
        new(28, "AtkRate_Text", 20023, static hero => hero.AtkRate, "%"),
        new(29, "ArmorRate_Text", 20024, static hero => hero.ArmorRate, "%"),
    ];

    /// <summary>The ids that <see cref="ShowAttributeImage"/> passes to its pictures, in order.</summary>
    private static readonly Func<HeroAttribute, int>[] HeroImages =
        [static hero => hero.SkillImage, static hero => hero.RaceImage, static hero => hero.TalentImage, static hero => hero.TalentImage2];

    /// <param name="before">Another state of the hero to compare with, usually an earlier one; null for none.</param>
    /// <param name="hidesUnchanged">Whether to hide rows whose value is the same in both states.</param>
    public static void ShowHeroAttribute(ControlIndex skin, HeroAttribute hero, HeroAttribute? before = null, bool hidesUnchanged = false)
    {
        foreach (var kind in HeroAttributes)
        {
            var row = skin.GetObject($"GO_Att{kind.Number}");
            if (row != null)
            {
                row.GetOrAddComponent<HeroAttributeCtrl>().Show(kind, hero, before, hidesUnchanged);
            }
        }
    }

    /// <summary>Plays the effects of the rows whose values the last call of <see cref="ShowHeroAttribute"/> has changed.</summary>
    public static void PlayUIEffect(ControlIndex skin)
    {
        foreach (var kind in HeroAttributes)
        {
            var row = skin.GetObject($"GO_Att{kind.Number}");
            if (row != null && row.TryGetComponent<HeroAttributeCtrl>(out var value))
            {
                value.PlayUIEffect();
            }
        }
    }

    /// <param name="pictures">Up to four pictures, for the skill, the race and the two talents. Null skips one.</param>
    public static void ShowAttributeImage(HeroAttribute hero, params ReadOnlySpan<IAttributeShow?> pictures)
    {
        for (var i = 0; i < Math.Min(pictures.Length, HeroImages.Length); i++)
        {
            pictures[i]?.Show(HeroImages[i](hero));
        }
    }

    /// <summary>Returns how much health and attack a hero gains by an upgrade, such as "Health +93  Attack +7".</summary>
    public static string GainOf(HeroData after, HeroData before)
    {
        var (newValues, oldValues) = (new HeroAttribute(after), new HeroAttribute(before));
        return string.Join("  ", HeroAttributes.Where(static kind => kind.FieldName is "Hp_Add" or "Atk_Add")
            .Select(kind => (kind.FieldNameId, Gain: kind.GetAddString(newValues, oldValues)))
            .Where(static gain => gain.Gain != "").Select(static gain => $"{Text(gain.FieldNameId)} {gain.Gain}"));
    }

    /// <summary>Returns the total power of any player's heroes.</summary>
    /// <param name="handbookLevel">Level of that player's whole handbook, which strengthens all heroes; 0 to ignore it.</param>
    public static double GetPowerSum(IEnumerable<PROXY_HERO_DATA> heroes, int handbookLevel = 0) => heroes.Sum(hero => new HeroAttribute(
        new HeroData
        {
            HeroId = hero.HeroId,
            Level = (ushort)hero.Level,
            Star = (ushort)hero.Star,
            BreakLv = hero.BreakLv,
            MapLevel = (short)hero.HandhookLv, // level of the hero's own page in the handbook
            RuneId = hero.RuneId,
        }, handbookLevel).GetPower());

    /// <summary>Returns the total power of some of the player's own heroes.</summary>
    public static double GetPowerSum_Self(IEnumerable<int> heroes) =>
        heroes.Select(HeroSys.GetInstance().GetHeroDataByHeroId).OfType<HeroData>().Sum(static hero => new HeroAttribute(hero).GetPower());
}

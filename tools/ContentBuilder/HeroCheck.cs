using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;
using Vantor.Game.GameResources.Data;

namespace Vantor.ContentBuilder;

/// <summary>Finds heroes that are missing in a table which needs a row for each hero, or in the text with the chances of card draws.</summary>
internal sealed class HeroCheck
{
    /// <summary>Type of heroes, as opposed to monsters and soldiers.</summary>
    private const byte _heroType = 1;

    /// <summary>The text that tells players how likely each hero is in a draw.</summary>
    private const int _chancesText = 688010;

    private readonly Dictionary<Type, (string File, object Table)> _tables;
    private readonly List<HeroBaseInfo> _heroes;
    private readonly List<string> _mistakes = [];

    private HeroCheck(Dictionary<Type, (string File, object Table)> tables, HeroInfoList heroes, Dictionary<int, Dictionary<string, string>> texts)
    {
        _tables = tables;
        _heroes = [.. heroes._List.Values.Where(hero => hero.Type == _heroType && !heroes._LimitList.ContainsKey(hero.Id))]; // guest heroes are copies of other heroes
        Require<ItemInfoList>(nameof(ItemInfoList.HeroCardList), static (items, hero) => items.HeroCardList.ContainsKey(hero));
        Require<ItemInfoList>(nameof(ItemInfoList.HeroFragmentInfoList), static (items, hero) => items.HeroFragmentInfoList.ContainsKey(hero));
        Require<AcquisitionModeInfoList>(nameof(AcquisitionModeInfoList._List), static (ways, hero) => ways._List.ContainsKey(hero));
        Require<HeroBreakLvInfoList>(nameof(HeroBreakLvInfoList._List), static (levels, hero) => levels._List.ContainsKey(hero));
        Require<HeroRankEffectInfoList>(nameof(HeroRankEffectInfoList._List), static (stars, hero) => stars._List.ContainsKey(hero));
        Require<HeroMapInfoList>(nameof(HeroMapInfoList._HeroMapList), static (pages, hero) => pages._HeroMapList.ContainsKey(hero));
        Require<ProfileInfoList>(nameof(ProfileInfoList._List), static (pictures, hero) => pictures._List.Values.Any(picture => picture.Icon == hero));
        Require<AnimationModuleRes>(nameof(AnimationModuleRes.unitInfos), static (units, hero) => units.unitInfos.ContainsKey($"{hero}"));
        Require<HeroRes>(nameof(HeroRes.HeroAssetList), static (models, hero) => models.HeroAssetList.ContainsKey(hero));
        Require<HighModulusHeroRes>(nameof(HighModulusHeroRes.HeroAssetList), static (models, hero) => models.HeroAssetList.ContainsKey(hero));
        foreach (var (language, chances) in texts.GetValueOrDefault(_chancesText) ?? [])
        {
            foreach (var hero in _heroes.Where(hero => texts.GetValueOrDefault(hero.NameId)?.GetValueOrDefault(language) is { } name && !chances.Contains(name)))
            {
                AddMistake(hero, $"text {_chancesText} with the chances of card draws doesn't name hero {hero.Id} ({language})");
            }
        }
    }

    /// <param name="texts">All texts by id, then by language.</param>
    public static List<string> Find(Dictionary<Type, (string File, object Table)> tables, Dictionary<int, Dictionary<string, string>> texts) =>
        tables.TryGetValue(typeof(HeroInfoList), out var heroes) ? new HeroCheck(tables, (HeroInfoList)heroes.Table, texts)._mistakes : [];

    /// <summary>Reports heroes without a row in a table. Does nothing if the table itself is missing.</summary>
    /// <param name="list">The member of the table that has the rows.</param>
    private void Require<T>(string list, Func<T, int, bool> hasHero)
    {
        if (_tables.TryGetValue(typeof(T), out var table))
        {
            foreach (var hero in _heroes.Where(hero => !hasHero((T)table.Table, hero.Id)))
            {
                AddMistake(hero, $"hero {hero.Id} is missing in `{list}` of {Path.GetFileName(table.File)}");
            }
        }
    }

    private void AddMistake(HeroBaseInfo hero, string mistake) =>
        _mistakes.Add(TableJson.DescribeMistake(_tables[typeof(HeroInfoList)].File, new TablePlace(new TablePlace(null, nameof(HeroInfoList._List)), $"{hero.Id}"), mistake));
}

using GuildMsg;
using Vantor.Game.GameResources;
using Vantor.Render;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Guild;

/// <summary>The evening camp beside the member list, with figures of the strongest members.</summary>
public sealed class GuildCamp : Component
{
    /// <summary>Start of the names of the slots for figures. A number follows: 1 for the slot closest to the fire.</summary>
    private const string _slotPrefix = "Place";

    /// <summary>Ids of the heroes in the portraits of the shown members, strongest member first.</summary>
    private readonly List<int> _heroes = [];
    private readonly List<SceneObject> _figures = [];
    private Transform _ground = null!;

    public void Show(IEnumerable<MEMBER_LIST_ITEM> members)
    {
        var slots = Enumerable.Range(1, int.MaxValue)
            .Select(number => _ground.Find(_slotPrefix + number))
            .TakeWhile(static slot => slot != null)
            .ToList();
        var heroes = members
            .OrderByDescending(static member => member.FightingPower)
            .Take(slots.Count)
            .Select(static member => SchemeMgr.singleton.GetProfileInfoMgr().GetProfileIconId(member.Face)).ToList();
        if (heroes.SequenceEqual(_heroes))
        {
            return;
        }
        _heroes.Clear();
        _heroes.AddRange(heroes);
        _figures.ForEach(HeroLook.RemoveModel);
        _figures.Clear();
        for (var index = 0; index < slots.Count; index++)
        {
            var isTaken = index < heroes.Count;
            slots[index]!.Owner.SetActive(isTaken);
            if (isTaken
                && ResourcesMgr.GetInstance().GetHeroAssetInfo(heroes[index]) is { } asset
                && HeroLook.Put(asset, slots[index]!) is var figure && figure != null)
            {
                _figures.Add(figure);
            }
        }
    }

    protected override void Created() => _ground = Backdrops.Show(Owner, "GuildCamp.prefab")!.Transform.Find("Ground")!;
}

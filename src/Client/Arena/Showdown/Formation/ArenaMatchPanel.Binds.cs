using Vantor.Arena.Bussiness;
using Vantor.Battle;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using static Vantor.UI.Arena.Showdown.ArenaMatchPanel.ArenaHeroData;

namespace Vantor.UI.Arena.Showdown;

/// <content>Who stands where. A card and a place that have both been chosen find each other, in either order.</content>
public sealed partial class ArenaMatchPanel
{
    /// <summary>By base.</summary>
    private readonly Dictionary<int, Hero> arenaBinds = [];

    /// <summary>The card that waits for a place.</summary>
    private ArenaHeroData? _card;

    /// <summary>The place whose hero is to go to the next one that is chosen.</summary>
    private HeroBaseActor? _source;

    private void OnSelectingChange(BattleMessageEnum.SelectingChange choice)
    {
        if (choice.selectType == (short)SelectType.Base)
        {
            ChooseBase(heroBases[choice.index]);
        }
        else if (totalHeroDatas.Find(card => card.heroInfo.armyId == choice.index) is { } card)
        {
            ChooseCard(card, choice.select);
        }
    }

    private void ChooseBase(HeroBaseActor place)
    {
        if (_source != null && _source != place)
        {
            Move(_source, place);
        }
        else if (arenaBinds.ContainsKey(place.baseInfo.baseId))
        {
            (_source, _card) = (place, null); // one is being dragged: the card that waited isn't meant
            ShowCards();
        }
        else if (_card != null)
        {
            Put(_card, place);
        }
    }

    private void ChooseCard(ArenaHeroData card, bool isChosen)
    {
        if (BaseOf(card) is { } taken)
        {
            RemoveBind(taken);
            return;
        }
        var place = _source != null ? _source : heroBases.Find(static place => place.eStatus.Value == HeroBaseActor.E_Status.SELECTING);
        if (isChosen && place != null)
        {
            Put(card, place);
        }
        else if (isChosen)
        {
            Hold(card);
        }
        else
        {
            Finish();
        }
    }

    /// <summary>This card waits for a place, and no place for a card.</summary>
    private void Hold(ArenaHeroData card)
    {
        _card = card;
        heroBases.Find(static place => place.eStatus.Value == HeroBaseActor.E_Status.SELECTING).Tell(static place => place.ChangeEStatus(HeroBaseActor.E_Status.NORMAL));
        ShowCards();
    }

    /// <summary>Whoever stands there makes room.</summary>
    private void Put(ArenaHeroData card, HeroBaseActor place)
    {
        const int full = 320527;
        if (!arenaBinds.ContainsKey(place.baseInfo.baseId) && arenaBinds.Count >= BIND_COUNT)
        {
            Toast(full);
            card.heroInfo.DespawnModels();
            place.ChangeEStatus(HeroBaseActor.E_Status.NORMAL);
        }
        else
        {
            OutOfBattle(place);
            NewBind(card.heroInfo, place);
        }
        Finish();
    }

    /// <summary>Two heroes change places; a single one just goes there.</summary>
    private void Move(HeroBaseActor from, HeroBaseActor to)
    {
        var hero = arenaBinds[from.baseInfo.baseId];
        var other = arenaBinds.GetValueOrDefault(to.baseInfo.baseId);
        arenaBinds.Remove(from.baseInfo.baseId);
        from.ChangeEStatus(HeroBaseActor.E_Status.NORMAL);
        NewBind(hero, to);
        if (other != null)
        {
            NewBind(other, from);
        }
        Finish();
    }

    private void RemoveBind(int baseId)
    {
        OutOfBattle(heroBases.Find(place => place.baseInfo.baseId == baseId)!);
        Finish();
    }

    private void Clear()
    {
        heroBases.ForEach(OutOfBattle);
        Finish();
    }

    private void NewBind(Hero hero, HeroBaseActor place)
    {
        arenaBinds[place.baseInfo.baseId] = hero;
        place.ChangeEStatus(HeroBaseActor.E_Status.SELECTED);
        hero.SpawnModels(place.baseInfo.position);
    }

    private void OutOfBattle(HeroBaseActor place)
    {
        if (arenaBinds.Remove(place.baseInfo.baseId, out var hero))
        {
            hero.DespawnModels();
            place.ChangeEStatus(HeroBaseActor.E_Status.NORMAL);
        }
    }

    /// <summary>Nothing is chosen any more, and the next free place waits: a touch on a card fills it.</summary>
    private void Finish()
    {
        _card = null;
        _source = null;
        if (arenaBinds.Count < BIND_COUNT)
        {
            heroBases.Find(place => !arenaBinds.ContainsKey(place.baseInfo.baseId)).Tell(static free => free.ChangeEStatus(HeroBaseActor.E_Status.SELECTING));
        }
        ShowCards();
        ShowOwnSide();
    }

    private void ShowCards()
    {
        foreach (var card in totalHeroDatas)
        {
            card.eStatus.Value = BaseOf(card) != null ? E_Status.Selected : card == _card ? E_Status.Selecting : E_Status.Normal;
        }
    }

    /// <summary>Where the hero stands, or his counterpart; null for nowhere.</summary>
    private int? BaseOf(ArenaHeroData card)
    {
        foreach (var (baseId, hero) in arenaBinds)
        {
            if (hero.armyId == card.heroInfo.armyId || hero.armyId == card.inlineArmy)
            {
                return baseId;
            }
        }
        return null;
    }

    /// <summary>As in the last battle, as far as heroes and places are still there.</summary>
    private void AfterInit()
    {
        foreach (var (baseId, heroId) in ArenaSys.GetInstance().GetFormation())
        {
            var place = heroBases.Find(place => place.baseInfo.baseId == baseId);
            if (place != null && totalHeroDatas.Find(card => card.heroInfo.armyId == heroId) is { } card && BaseOf(card) == null)
            {
                NewBind(card.heroInfo, place);
            }
        }
        Finish();
        SoundController.singleton.PlaySound(_placed, (SceneObject?)null);
    }
}

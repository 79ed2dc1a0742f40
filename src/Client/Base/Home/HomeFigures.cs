using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Game.Role;

namespace Vantor.Game.Map;

/// <summary>Heroes and soldiers on the buildings where they are posted.</summary>
internal sealed class HomeFigures(MapView view)
{
    private const int _arrival = 2137;
    private const float _arrivalSeconds = 3.2f;
    private const int _firstSoldier = 60001;
    private const int _lastSoldier = 69999;

    private static readonly Vector2 _heroPlace = Vector2.One;

    /// <summary>The base is being filled: nobody announces himself.</summary>
    private bool isLoadHero = true;

    private static MapData Data => MapData.GetInstance();

    private static HeroController Heroes => HeroController.GetInstance();

    public void Begin() => isLoadHero = true;

    /// <summary>A hero, or the company of which he consists, moves in where someone else lived.</summary>
    public void AddHero(int serverId, int heroId)
    {
        view.DownMoveBuilding(); // it may be this one, on its way to another place
        if (Data.FindBuilding(serverId) is not { } home)
        {
            return;
        }
        var isQuiet = home.ArmySeverID is -1 or 0 && isLoadHero;
        Data.CloseHeroInfo(home.posX, home.posY);
        foreach (var member in HeroController.MembersOf(heroId))
        {
            var place = Add(serverId, member, home, _heroPlace);
            if (place != null && !isQuiet)
            {
                Announce(heroId, member, place);
            }
        }
    }

    /// <summary>Soldiers line up at two sides of their building, in place of those before them.</summary>
    public void AddSoldiers(int serverId, int soldierId, int count)
    {
        view.DownMoveBuilding();
        if (Data.FindBuilding(serverId) is not { } home)
        {
            return;
        }
        if (view.IsOpen && home.ArmySeverID != -1)
        {
            Heroes.DelHero(home.ArmySeverID, view.Panel!, MapView.GridView);
        }
        Data.CloseHeroInfo(home.posX, home.posY);
        var column = 0;
        var row = 6;
        for (var i = 0; i < count; i++)
        {
            Add(serverId, soldierId, home, new Vector2(column, row));
            (column, row) = column + 2 < 8 ? (column + 2, row) : (column, row - 2);
        }
    }

    /// <summary>Everyone moves out.</summary>
    public void Remove(int serverId)
    {
        Log.Info("DelHero   hero");
        if (!view.IsOpen)
        {
            Heroes.DelHeroNoGameObject(serverId);
            return;
        }
        isLoadHero = false;
        Heroes.DelHero(serverId, view.Panel!, MapView.GridView);
    }

    /// <summary>Shows those of whom the grid knows.</summary>
    public void Show(MapGridData home)
    {
        var army = home.ArmySeverID;
        var heroes = home.heroID;
        Data.CloseHeroInfo(home.posX, home.posY);
        if (heroes.Length > 0 && heroes[0] is >= _firstSoldier and <= _lastSoldier)
        {
            AddSoldiers(army, heroes[0], heroes.Length);
            return;
        }
        foreach (var hero in heroes)
        {
            Add(army, hero, home, _heroPlace);
        }
    }

    /// <returns>Null while the base is closed: then only the grid knows of him.</returns>
    public Transform? Add(int serverId, int heroId, MapGridData home, Vector2 offset)
    {
        if (view.IsOpen)
        {
            return Heroes.AddHero(serverId, heroId, home.posX, home.posY, offset, view.Panel!, MapView.GridView);
        }
        Heroes.AddHeroNoGameObject(serverId, heroId, home.posX, home.posY);
        return null;
    }

    private void Announce(int heroId, int memberId, Transform place)
    {
        if (SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId) is { } hero)
        {
            SoundController.singleton.PlaySound(hero.Voice, place.Owner);
        }
        var figure = place.Find($"Hero{memberId}");
        if (figure == null)
        {
            return;
        }
        var effect = ResourcesMgr.GetGrid(_arrival, figure);
        effect.Transform.LocalPosition = Vector3.Zero;
        view.StartRoutine(Deseffect(effect));
    }

    private static IEnumerator Deseffect(SceneObject effect)
    {
        yield return Wait.Seconds(_arrivalSeconds);
        EngineObject.Destroy(effect);
    }
}

using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Game.Role;

namespace Vantor.Game.Map;

/// <content>Heroes and soldiers on the buildings where they are posted.</content>
public sealed partial class MapView
{
    private const int _arrival = 2137;

    private static readonly Vector2 _heroPlace = Vector2.One;

    /// <summary>The base is being filled: nobody announces himself.</summary>
    private bool isLoadHero = true;

    /// <summary>A hero, or the company of which he consists, moves in where someone else lived.</summary>
    public int AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
        if (_mapData.FindBuilding(ServerId) is not { } home)
        {
            return ServerId;
        }
        DownMoveBuilding();
        var isQuiet = home.ArmySeverID is -1 or 0 && isLoadHero;
        _mapData.CloseHeroInfo(home.posX, home.posY);
        foreach (var member in HeroController.MembersOf(HeroId))
        {
            if (!IsOpen)
            {
                HeroController.GetInstance().AddHeroNoGameObject(ServerId, member, home.posX, home.posY);
                continue;
            }
            var place = AddFigure(ServerId, member, home, _heroPlace);
            if (!isQuiet && place != null)
            {
                Announce(HeroId, member, place);
            }
        }
        return ServerId;
    }

    /// <summary>One figure more.</summary>
    public int AddHero1(int ServerId, int HeroId, int x, int y)
    {
        if (IsOpen)
        {
            AddFigure(ServerId, HeroId, _mapData.GetInteriorGrid()[x, y], _heroPlace);
        }
        return ServerId;
    }

    /// <summary>Soldiers line up at two sides of their building, in place of those before them.</summary>
    public void AddSoldier(int ServerId, int SoldierId, short PosX, short PosY, int num)
    {
        if (_mapData.FindBuilding(ServerId) is not { } home)
        {
            return;
        }
        if (IsOpen && home.ArmySeverID != -1)
        {
            HeroController.GetInstance().DelHero(home.ArmySeverID, mapObj!, _gridView);
        }
        _mapData.CloseHeroInfo(home.posX, home.posY);
        var (column, row) = (0, 6);
        for (var i = 0; i < num; i++)
        {
            if (IsOpen)
            {
                AddFigure(ServerId, SoldierId, home, new Vector2(column, row));
            }
            else
            {
                HeroController.GetInstance().AddHeroNoGameObject(ServerId, SoldierId, home.posX, home.posY);
            }
            (column, row) = column + 2 < 8 ? (column + 2, row) : (column, row - 2);
        }
    }

    /// <summary>Everyone moves out.</summary>
    public void DelHero(int ServerId)
    {
        if (!IsOpen)
        {
            HeroController.GetInstance().DelHeroNoGameObject(ServerId);
            return;
        }
        isLoadHero = false;
        HeroController.GetInstance().DelHero(ServerId, mapObj!, _gridView);
    }

    private Transform? AddFigure(int serverId, int heroId, MapGridData home, Vector2 offset) =>
        HeroController.GetInstance().AddHero(serverId, heroId, home.posX, home.posY, offset, mapObj!, _gridView);

    /// <summary>Shows those of whom the grid knows.</summary>
    private void Station(MapGridData home)
    {
        var (army, heroes) = (home.ArmySeverID, home.heroID);
        _mapData.CloseHeroInfo(home.posX, home.posY);
        if (heroes.Length > 0 && heroes[0] is >= 60001 and <= 69999)
        {
            AddSoldier(army, heroes[0], home.posX, home.posY, heroes.Length);
            return;
        }
        foreach (var hero in heroes)
        {
            AddHero1(army, hero, home.posX, home.posY);
        }
    }

    private void Announce(int heroId, int memberId, Transform place)
    {
        const float seconds = 3.2f;
        if (SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId) is { } hero)
        {
            SoundController.singleton.PlaySound(hero.Voice, place.Owner);
        }
        var figure = place.Find($"Hero{memberId}");
        if (figure == null)
        {
            return;
        }
        var effect = ResourcesManager.Instance.Instantiate(ResourcesMgr.GetInstance().GetNodeInfo(_arrival), figure, false)!;
        effect.Transform.LocalPosition = Vector3.Zero;
        StartRoutine(End());

        System.Collections.IEnumerator End()
        {
            yield return Wait.Seconds(seconds);
            Destroy(effect);
        }
    }
}

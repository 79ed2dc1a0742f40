using Vantor.Game.Map;

namespace Vantor.DevTools.Dungeons;

/// <summary>
/// Creates a hero, or a team of several heroes. The argument is a <see cref="DungeonCharacterInfo"/>. The handlers of <see cref="BaseCommand.OnFinished"/>
/// get the new <see cref="DungeonToolCharacter"/> and must set its position. They get null if this fails.
/// </summary>
public sealed class Command_CreateCharacter : BaseCommand
{
    public override void Execute(object? _body) => OnFinished.Invoke([_body is DungeonCharacterInfo info ? SpawnHeroGO(info) : null]);

    private static DungeonToolCharacter? SpawnHeroGO(DungeonCharacterInfo info)
    {
        if (Center.singleton.RetriveData<FileData>()?.m_HeroInfo.EnsureHero(info.CharacterID, out var hero) != true)
        {
            return null;
        }
        var model = string.IsNullOrEmpty(hero!.Team) ? AddHero(info, info.CharacterID) : AddTeam(info, hero.Team);
        if (model == null)
        {
            return null;
        }
        // One cell too far in x and z. The handlers of OnFinished correct the position.
        model.Transform.Position = new Vector3(info.PosX + 1, 0, info.PosY + 1) * BaseGrid.CellSize;
        var character = model.AddComponent<DungeonToolCharacter>();
        character.ID = info.Id;
        character.dungeonCharacterInfo = info;
        return character;
    }

    private static SceneObject? AddHero(DungeonCharacterInfo info, int heroId) =>
        MapFight.GetInstance().addUnit(userId: 0, info.Id, heroId, (short)info.PosX, (short)info.PosY, (short)info.CharacterLevel, E_Entity.Hero, E_PlotSize.E_None, existing: null);

    private static SceneObject AddTeam(DungeonCharacterInfo info, string team)
    {
        var group = new SceneObject(info.CharacterID.ToString());
        foreach (var (heroId, count) in ParseTeam(team))
        {
            for (var i = 0; i < count; i++)
            {
                var member = AddHero(info, heroId);
                if (member != null)
                {
                    member.Transform.SetParent(group.Transform, keepWorld: false);
                    member.Transform.LocalPosition = default;
                }
            }
        }
        return group;
    }

    /// <summary>Reads which heroes a team has, and how many of each. For example, "301|3;302|2" means three heroes 301 and two heroes 302.</summary>
    internal static IEnumerable<(int HeroId, int Count)> ParseTeam(string team)
    {
        foreach (var part in team.Split(';'))
        {
            if (part.Split('|') is [var hero, var count, ..] && int.TryParse(hero, out var id) && int.TryParse(count, out var number))
            {
                yield return (id, number);
            }
        }
    }
}

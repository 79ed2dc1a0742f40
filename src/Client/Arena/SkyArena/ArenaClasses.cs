using ArenaMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>How the classes of the arena of raids are shown. They count from 0.</summary>
internal static class ArenaClasses
{
    public static int Count => Arenas.GetPlunderArenaClassInfoCount();

    private static ArenaInfoMgr Arenas => SchemeMgr.singleton.GetArenaInfoMgr();

    public static PlunderArenaClassInfo Get(int classId) => Arenas.GetPlunderArenaClassInfo(classId);

    /// <summary>The class of somebody with these points. Those of the upper arena go on where the lower one's end.</summary>
    public static int Find(EM_ARENA_TYPE arena, int points) =>
        arena == EM_ARENA_TYPE.EArenaPeak ? Count + Arenas.GetPeakArenaClassId(points).ClassId : Arenas.GetPlunderArenaClassId(points).ClassId;

    /// <summary>The class in which a grade lies.</summary>
    public static int Of(uint grade) => ((int)grade / 100) - 1;

    public static string GetName(int classId) => Arenas.GetTextByClassId(classId, EM_ARENA_TYPE.EArenaPlunder);

    public static Sprite? GetBadge(int classId) => UIResourcesMgr_Base.GetIconFromPath("UI/Arena/Sprite/duan/", $"D{classId}.png");

    /// <summary>Which part of the class lies behind a player with these points.</summary>
    public static float GetProgress(int classId, int points)
    {
        var steps = Get(classId).AreaRewardInfoList;
        return Math.Clamp((points - steps[0].MinFra) / (float)(GetEnd(classId) - steps[0].MinFra), 0, 1);
    }

    /// <summary>The points with which the next class begins.</summary>
    public static int GetEnd(int classId) => Get(classId).AreaRewardInfoList[^1].MaxFra + 1;
}

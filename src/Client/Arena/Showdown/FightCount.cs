using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The challenges that are left, in words and as crossed swords. Several screens have them.</summary>
internal static class FightCount
{
    public static string Describe()
    {
        const int left = 300265;
        return Text(left, $"{ArenaSys.GetInstance().GetFightCount()}/{SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo.MaxNum}");
    }

    public static void Show(ControlIndex controls)
    {
        var (count, most) = (ArenaSys.GetInstance().GetFightCount(), SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo.MaxNum);
        controls.Get<Label>("Text_Count").Text = Describe();
        controls.Get<Image>("Image_Count").FillAmount = (float)count / most;
    }
}

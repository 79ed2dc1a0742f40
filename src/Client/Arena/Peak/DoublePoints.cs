namespace Vantor.UI.Arena.Peak;

/// <summary>Shows the time until double points in the Peak Arena end or begin.</summary>
internal static class DoublePoints
{
    public static void Show(SceneObject label)
    {
        const int doublePointsEndInText = 697032;
        const int doublePointsBeginInText = 697033;
        var seconds = SchemeMgr.singleton.GetArenaInfoMgr().GetDoublePointTime(); // above 0 while points are doubled, below 0 at other times
        var time = label.GetOrAddComponent<TimeTextCtrl>(added => added.TimeOverEvent += () => Show(label));
        time.ShowTime(Math.Abs(seconds), styleTxt: Text(seconds > 0 ? doublePointsEndInText : doublePointsBeginInText), aType: TimeTextType.FullTime);
    }
}

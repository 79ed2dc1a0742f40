namespace Vantor.UI.Arena.Peak;

/// <summary>Shows how long victories in the Peak Arena still bring double points, or when they will next.</summary>
internal static class DoublePoints
{
    public static void Show(SceneObject label)
    {
        const int pointsDoubledForText = 697032;
        const int pointsDoubledInText = 697033;
        var seconds = SchemeMgr.singleton.GetArenaInfoMgr().GetDoublePointTime(); // negative until the points are doubled
        var time = label.GetOrAddComponent<TimeTextCtrl>(added => added.TimeOverEvent += () => Show(label));
        time.ShowTime(Math.Abs(seconds), styleTxt: Text(seconds > 0 ? pointsDoubledForText : pointsDoubledInText), aType: TimeTextType.FullTime);
    }
}

namespace Vantor.Tests.Core;

/// <summary>Simulates a finger that presses buttons at random.</summary>
internal static class Finger
{
    /// <summary>Presses a random button, and returns its name. Returns null if no button can be pressed.</summary>
    public static string? PressRandomButton(TestGame game, Random random)
    {
        var buttons = Scene.FindAll<Button>().ToArray();
        random.Shuffle(buttons);
        var button = Array.Find(buttons, IsInReach);
        if (button == null)
        {
            return null;
        }
        Touch(game, MiddleOf(button.RectTransform));
        return button.Owner.Name;
    }

    /// <summary>Whether there is a button that can be pressed.</summary>
    public static bool HasReachableButton() => Scene.FindAll<Button>().Any(IsInReach);

    public static Vector2 MiddleOf(RectTransform element) => element.ToScreen(element.Rect.Center);

    public static void Touch(TestGame game, Vector2 point)
    {
        const double moment = 0.05; // seconds
        Input.Feed.Finger(0, point, isDown: true);
        game.Pass(moment);
        Input.Feed.Finger(0, point, isDown: false);
        game.Pass(moment);
    }

    /// <summary>Whether a button is enabled, and nothing covers its middle.</summary>
    private static bool IsInReach(Button button)
    {
        var hit = button.IsInteractable ? Pointers.HitFirst(MiddleOf(button.RectTransform)) : null;
        return hit != null && hit.Transform.IsChildOf(button.Transform);
    }
}

using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;
using static ArenaMsg.EM_ARENA_TYPE;

namespace Vantor.UI.Arena.Peak;

/// <summary>Shows the player's class and step in the Peak Arena, and the progress within the step.</summary>
internal static class PeakStanding
{
    public static void Show(ControlIndex controls)
    {
        var points = ArenaSys.GetInstance().GetPoint(EArenaPeak);
        var ownClass = ArenaClasses.Get(ArenaClasses.Find(EArenaPeak, points));
        // MinFra and MaxFra are the points at which a step begins and ends.
        var step = ownClass.Steps.LastOrDefault(step => step.MinFra <= points) ?? ownClass.Steps[0];
        controls.Get<Label>("Text_Duan").Text = ownClass.Name;
        controls.Get<Label>("Text_Point").Text = $"{Text(SharedTexts.Points)}{Colon}{points}";
        controls.Get<Image>("Image_Duan").Sprite = ownClass.Badge;
        controls.Get<Image>("Image_Sub").Sprite = ArenaClasses.GetStepBadge(step.GreadId % 100); // the number of the step in its class
        controls.Get<Image>("Image_Pro").FillAmount = Math.Clamp((points - step.MinFra) / (float)(step.MaxFra - step.MinFra), 0, 1);
    }
}

using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;
using static ArenaMsg.EM_ARENA_TYPE;

namespace Vantor.UI.Arena.Peak;

/// <summary>Shows the player's tier and step in the Peak Arena, and the progress within the step.</summary>
internal static class PeakStanding
{
    public static void Show(ControlIndex controls)
    {
        var points = ArenaSys.GetInstance().GetPoint(EArenaPeak);
        var ownTier = ArenaTiers.Get(ArenaTiers.Find(EArenaPeak, points));
        // MinFra and MaxFra are the points at which a step begins and ends.
        var step = ownTier.Steps.LastOrDefault(step => step.MinFra <= points) ?? ownTier.Steps[0];
        var stepNumber = step.GreadId % 100;
        controls.Get<Label>("Text_Duan").Text = ownTier.GetName(stepNumber);
        controls.Get<Label>("Text_Point").Text = $"{Text(SharedTexts.Points)}{Colon}{points}";
        controls.Get<Image>("Image_Duan").Sprite = ownTier.Badge;
        controls.Get<Image>("Image_Sub").Sprite = ArenaTiers.GetStepBadge(stepNumber);
        controls.Get<Image>("Image_Pro").FillAmount = Math.Clamp((points - step.MinFra) / (float)(step.MaxFra - step.MinFra), 0, 1);
    }
}

using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>The panel with the player's old tier, shown before a promotion. It closes by itself when the progress bar is full.</summary>
public sealed class SkyArena_GradeUpGradePanel : UIBase_Info
{
    /// <summary>Speed of the progress bar, as the part that fills up per second.</summary>
    private const float PlaySpeed = 0.4f;

    private float _progress;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArena_GradeUpGradePanel_prefab;

    public override void OnCreate()
    {
        CloseAnimatonId = -1; // no animation
        CloseWith("Button_Bg");
        ArenaStage.ShowPlayer(Controls.Get("Image_Stage"), isGlad: true);
    }

    /// <summary>Shows the highest raid tier, which the player leaves for the Peak Arena.</summary>
    /// <param name="changePoint">The points that the player has just gained.</param>
    public void ShowSkyLowToHigh(int changePoint) =>
        Show(ArenaTiers.Get(ArenaTiers.FirstOfPeak - 1), ArenaSys.GetInstance().GetPoint(EM_ARENA_TYPE.EArenaPeak), changePoint);

    /// <summary>Shows the player's old tier before a promotion.</summary>
    /// <param name="changePoint">The points that the player has just gained.</param>
    public void ShowFstGetGradeReward(MSG_PUSH_ARENA_GRADE_UPGRADE promotion, int changePoint) =>
        Show(ArenaTiers.GetBelow(ArenaTiers.Of(promotion.ArenaType, promotion.FstRwdGradeId).Index), PointsIn(promotion.ArenaType), changePoint);

    /// <summary>Returns the points to show: in raids the player's best score of this season, in the Peak Arena the current points.</summary>
    internal static int PointsIn(EM_ARENA_TYPE arena) => arena == EM_ARENA_TYPE.EArenaPlunder ? ArenaSys.MaxPointsOf(arena) : ArenaSys.GetInstance().GetPoint(arena);

    private void Show(ArenaTier oldTier, int points, int changePoint)
    {
        Controls.Get<Image>("Image_Duan").Sprite = oldTier.Badge;
        Controls.Get<Label>("Text_Duan").Text = oldTier.Name;
        Controls.Get<Label>("Text_Point").Text = points.ToString();
        Controls.Get<Label>("Text_PointChange").Text = SkyArena_GradePointChangePanel.FormatGain(changePoint);
    }

    protected override void Frame()
    {
        if (_progress >= 1)
        {
            return;
        }
        _progress += Time.Delta * PlaySpeed;
        Controls.Get<Image>("Image_Pro").FillAmount = _progress;
        if (_progress >= 1)
        {
            Close();
        }
    }
}

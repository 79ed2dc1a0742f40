using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>The class that the player leaves: its bar fills, and then the panel closes by itself.</summary>
public sealed class SkyArena_GradeUpGradePanel : UIBase_Info
{
    /// <summary>Of the bar, each second.</summary>
    private const float PlaySpeed = 0.4f;

    private float _part;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArena_GradeUpGradePanel_prefab;

    public override void OnCreate()
    {
        CloseAnimatonId = -1;
        CloseWith("Button_Bg");
    }

    public void ShowFstGetGradeReward(uint FstRwdGradeId, int changePoint)
    {
        var left = ArenaClasses.Of(FstRwdGradeId) - 1;
        Controls.Get<Image>("Image_Duan").Sprite = ArenaClasses.GetBadge(left);
        Controls.Get<Label>("Text_Duan").Text = ArenaClasses.GetName(left);
        Controls.Get<Label>("Text_Point").Text = PlunderArenaSys.GetInstance().MaxSeasonPoint.ToString();
        Controls.Get<Label>("Text_PointChange").Text = changePoint > 0 ? $"+{changePoint}" : "";
    }

    protected override void Frame()
    {
        if (_part >= 1)
        {
            return;
        }
        _part += Time.Delta * PlaySpeed;
        Controls.Get<Image>("Image_Pro").FillAmount = _part;
        if (_part >= 1)
        {
            Close();
        }
    }
}

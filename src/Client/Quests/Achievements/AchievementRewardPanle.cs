using Vantor.Sys.Quest;

namespace Vantor.UI.Achievement;

/// <summary>The panel with all achievements of a type, including completed ones.</summary>
public sealed class AchievementRewardPanle : UIBase_Panel
{
    private AchievementRows _rows = null!;
    private int _AchievementType;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Achievement.AchievementRewar.Prefab.AchievementRewardPanle_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close2");
        _rows = new AchievementRows(Controls.Get<InfiniteScrollView2>("Content"), onGo: static () => UIMgr.instance.CloseAll());
        this.Hear(SysMessageTypes.SMT_Quset_Refresh, () => Show(_AchievementType, keepsPosition: true));
        this.HearResult(SysMessageTypes.SMT_Achievement_RefreshType, type =>
        {
            if (type == _AchievementType + 1) // the message counts types from 1
            {
                Show(_AchievementType, keepsPosition: true);
            }
        });
    }

    /// <param name="type">Index of the type, from 0.</param>
    public void Show(int type) => Show(type, keepsPosition: false);

    private void Show(int type, bool keepsPosition)
    {
        _AchievementType = type;
        var info = SchemeMgr.singleton.GetAchievementInfoMgr().GetAchievementInfo(type);
        Controls.Get<Label>("TitleTxt").Text = Text(info.Desc1);
        Controls.Get<Label>("Text_Comment").Text = Text(info.Desc2);
        Controls.Get<Label>("Text_Progress").Text = $"{AchievementSys.GetInstance().GetAchievementCount(type)}/{info.AchievementQuestInfoList.Count}";
        Controls.Get<Image>("Image_Flag").Sprite = AchievementItem.PictureOf(type);
        _rows.Show(info.AchievementQuestInfoList, keepsPosition);
    }
}

using Assets.Scripts.Sys.Guild;
using static Assets.Scripts.Sys.Guild.GuildBuildingSys;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Guild.Territory;

/// <summary>The panel with the territory's layouts, in which the player selects one to arrange or use.</summary>
public sealed class GuildBuildEditPanel : UIBase_Panel
{
    private InfiniteScrollView3 editContentSv = null!;
    private SceneObject guildBuildingEditItem_Pfb = null!;

    /// <summary>Index of the selected row. Rows count from 0, layouts from 1.</summary>
    private int curIndex;

    /// <summary>Index of the row whose layout is on the screen.</summary>
    private int editingIndex;

    /// <summary>Raised when a button closes the panel, but not for the back key. The argument is the id of the layout that is on the screen from now on.</summary>
    public event Action<int>? OnGuildBuildEditPanelCloseEvent;

    /// <summary>Raised when the player wants to arrange another layout. The question about unsaved changes may still be open.</summary>
    public event Action? OnChangeEditLayoutEvent;

    private static GuildBuildingSys Territory => GuildBuildingSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildEditPanel_prefab;

    public override void OnCreate()
    {
        editContentSv = Controls.Get<InfiniteScrollView3>("Content");
        Controls.OnClick("BtnClose", () => Leave(editingIndex)); // keeps the layout on the screen, even if another row is selected
        Controls.OnClick("BtnEdit", OnBtnEditClick);
        Controls.OnClick("BtnApply", OnBtnApplyClick);
        guildBuildingEditItem_Pfb = ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildEditPanel_EditItem_prefab.LoadTemplate();
        editContentSv._OnItemShow += OnItemShow;
        editContentSv._OnGetItem += static (row, _) => row.GetComponent<GuildBuildEditPanel_EditItem>();
        editContentSv.Init(LayoutCount, guildBuildingEditItem_Pfb);
        this.HearResult(SysMessageTypes.SMT_GuildBuilding_UseLayout, ShowLayoutInUse);
        this.HearResult(SysMessageTypes.SMT_GuildBuilding_SaveLayout, ShowSavedLayout);
    }

    /// <param name="index">Index of the row whose layout is on the screen.</param>
    public void SetSelectItem(int index)
    {
        editContentSv.SetSelectedItem(index);
        curIndex = index;
        editingIndex = index;
    }

    /// <param name="answered">Called with whether the player agrees. Not called if the question is closed without an answer.</param>
    private static void Ask(int question, Action<bool> answered) => MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(question), (answer, _, _) =>
    {
        if (answer != ConfirmPanelResult.NONE)
        {
            answered(answer == ConfirmPanelResult.OK);
        }
    }, showCloseBtn: false);

    private void OnItemShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<GuildBuildEditPanel_EditItem>(added => added.OnLeagueEditItemClickEvent += OnItemClick);
        item.InitItem(index, isUsed: index + 1 == Territory.GetCurLayoutId());
    }

    private void OnItemClick(SceneObject row)
    {
        curIndex = row.GetComponent<GuildBuildEditPanel_EditItem>()!.GetItemId();
        editContentSv.SetSelectedItem(curIndex);
    }

    private void OnBtnEditClick()
    {
        const int saveAndSwitchText = 683094;
        if (curIndex == editingIndex)
        {
            Leave(editingIndex);
            return;
        }
        switch (Territory.CanSaveLayout())
        {
            case LayoutState.Changed:
                Ask(saveAndSwitchText, agreed =>
                {
                    if (agreed)
                    {
                        Territory.RequestSaveLayout();
                    }
                    SwitchLayout();
                });
                break;
            case LayoutState.Incomplete:
                Ask(SharedTexts.LeaveIncompleteLayout, agreed =>
                {
                    if (agreed)
                    {
                        Leave(editingIndex); // leaves only this panel: the incomplete layout stays on the screen
                    }
                });
                break;
            default:
                SwitchLayout();
                break;
        }
        OnChangeEditLayoutEvent?.Invoke();
    }

    private void SwitchLayout()
    {
        Territory.ShowGuildLayout(curIndex + 1);
        Leave(curIndex);
    }

    /// <param name="shown">Index of the row whose layout is on the screen from now on.</param>
    private void Leave(int shown)
    {
        OnGuildBuildEditPanelCloseEvent?.Invoke(shown + 1);
        Close();
    }

    /// <summary>Puts the selected layout in use, after asking about unsaved changes.</summary>
    private void OnBtnApplyClick()
    {
        const int alreadyUsedText = 683095;
        const int saveAndUseText = 683088;
        const int lacksBuildingsText = 683096;
        const int cannotBeUsedText = 683097;
        var selectedLayout = curIndex + 1;
        var state = curIndex == editingIndex ? Territory.CanSaveLayout() : LayoutState.Unchanged;
        if (selectedLayout == Territory.GetCurLayoutId())
        {
            Toast(alreadyUsedText);
        }
        else if (state == LayoutState.Changed)
        {
            Ask(saveAndUseText, agreed =>
            {
                if (agreed)
                {
                    Territory.RequestSaveLayout();
                    Territory.RequestUseLayout(selectedLayout);
                }
            });
        }
        else if (state == LayoutState.Incomplete)
        {
            Toast(lacksBuildingsText);
        }
        else if (curIndex == editingIndex || Territory.CanUsing(selectedLayout))
        {
            Territory.RequestUseLayout(selectedLayout);
        }
        else
        {
            Toast(cannotBeUsedText);
        }
    }

    private void ShowLayoutInUse(int result)
    {
        const int failedText = 683098;
        if (result != 0)
        {
            Toast(failedText);
            return;
        }
        editContentSv.Init(LayoutCount, guildBuildingEditItem_Pfb, Refresh: true);
    }

    /// <summary>Shows the layout on the screen as the server has saved it.</summary>
    private void ShowSavedLayout(int result)
    {
        if (result == 0)
        {
            Territory.ShowGuildLayout(Territory.ShownLayout);
        }
    }
}

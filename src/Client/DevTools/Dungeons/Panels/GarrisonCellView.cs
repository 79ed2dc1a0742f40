using System.Globalization;
using Vantor.UI.Scroller;

namespace Vantor.DevTools.Dungeons;

/// <summary>A row or card of the dungeon editor for one slot, in which a hero or soldier guards a building.</summary>
public sealed class GarrisonCellView : CellView
{
    /// <summary>Heroes have a breakthrough every 20 levels. <c>BreakLv</c> is the level of the last one.</summary>
    private const int _breakStep = 20;

    /// <summary>Hero level of the highest breakthrough that can be chosen.</summary>
    private const int _highestBreak = 140;

    /// <summary>The input fields for numbers: how each value is read and set, and the smallest value allowed.</summary>
    private static readonly (string Control, int Minimum, Func<DungeonCharacterInfo, int> Get, Action<DungeonCharacterInfo, int> Set)[] _numbers =
    [
        ("input_Star", 1, static info => info.Star, static (info, value) => info.Star = Math.Min(value, MaxStars(info))),
        ("input_Level", 1, static info => info.CharacterLevel, static (info, value) => info.CharacterLevel = value),
        ("input_Skin", 0, static info => info.Skin, static (info, value) => info.Skin = value),
        ("input_RuneID", 0, static info => info.RuneID, static (info, value) => info.RuneID = value),
        ("input_RuneLV", 0, static info => info.RuneLV, static (info, value) => info.RuneLV = value),
    ];

    private GarrisonData? data;
    private bool _isReady;

    /// <summary>The data of the slot's hero; null for an empty slot.</summary>
    private DungeonCharacterInfo? Info => data != null && data.character != null ? data.character.dungeonCharacterInfo : null;

    public void SetData(GarrisonData slot)
    {
        InitCellView();
        data = slot;
        var info = Info;
        var hero = info == null ? null : Center.singleton.RetriveData<FileData>()!.m_HeroInfo.GetHeroBaseInfo(info.CharacterID);
        Find<Label>("txt_ID").Text = info == null ? "" : info.CharacterID.ToString();
        Find<Label>("txt_Name").Text = hero == null ? "" : Text(hero.NameId);
        Find<Image>("img_Preview").Show(info == null ? null : UIResourcesMgr.GetInstance().GetHeroIcon_Middle(info.CharacterID));
        foreach (var (control, _, get, _) in _numbers)
        {
            var input = Find<InputField>(control);
            input.Interactable = info != null;
            input.SetQuietly(info == null ? "" : get(info).ToString(CultureInfo.InvariantCulture));
        }
        // A hero can count as a core, which the attacker has to defeat.
        var core = Find<Toggle>("tgl_Core");
        core.Interactable = info != null;
        core.SetQuietly(info?.Core == 1);
        var breakthrough = Find<Dropdown>("dp_BreakLv");
        breakthrough.Interactable = info != null;
        breakthrough.SetQuietly((info?.BreakLv ?? 0) / _breakStep);
        var handbookLevel = Find<Dropdown>("dp_HeroMapLv");
        handbookLevel.Interactable = info != null;
        handbookLevel.SetOptions(Enumerable.Range(1, CountHandbookLevels(info)).Select(static level => level.ToString()));
        handbookLevel.SetQuietly((info?.HeroMapLv ?? 1) - 1);
    }

    public void Refresh()
    {
        if (data != null)
        {
            SetData(data);
        }
    }

    /// <summary>Returns how many levels the hero has in the handbook; 0 if the handbook doesn't contain the hero.</summary>
    private static int CountHandbookLevels(DungeonCharacterInfo? info) =>
        info != null && SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapInfoList()._HeroMapList.TryGetValue(info.CharacterID, out var page) ? page.LevelList.Count : 0;

    /// <summary>
    /// Returns the highest number of stars that the table has for the hero. With more stars, the hero would be missing in the
    /// battle.
    /// </summary>
    private static int MaxStars(DungeonCharacterInfo info) =>
        Center.singleton.RetriveData<FileData>()!.m_HeroInfo.GetHeroBaseInfo(info.CharacterID)?.StartInfoList.Max(static star => star.Star) ?? 1;

    private T Find<T>(string control) where T : class => Transform.DeepFindComponent<T>(control)!;

    /// <summary>Connects the controls when the cell is used for the first time.</summary>
    private void InitCellView()
    {
        if (_isReady)
        {
            return;
        }
        _isReady = true;
        Find<Button>("img_Preview").Clicked.Add(Btn_Change_OnClick);
        foreach (var (control, minimum, get, set) in _numbers)
        {
            var input = Find<InputField>(control);
            input.Ended.Add(text =>
            {
                if (int.TryParse(text, CultureInfo.InvariantCulture, out var number))
                {
                    ChangeHero(info => set(info, Math.Max(number, minimum)));
                }
                if (Info is { } info)
                {
                    input.SetQuietly(get(info).ToString(CultureInfo.InvariantCulture));
                }
            });
        }
        Find<Toggle>("tgl_Core").Changed.Add(isOn => ChangeHero(info => info.Core = isOn ? 1 : 0));
        var breakthrough = Find<Dropdown>("dp_BreakLv");
        breakthrough.SetOptions(Enumerable.Range(0, (_highestBreak / _breakStep) + 1).Select(static step => (step * _breakStep).ToString()));
        breakthrough.Changed.Add(index => ChangeHero(info => info.BreakLv = index * _breakStep));
        Find<Dropdown>("dp_HeroMapLv").Changed.Add(index => ChangeHero(info => info.HeroMapLv = index + 1));
    }

    private void Btn_Change_OnClick()
    {
        Center.singleton.View.ClosePanel(DungeonEditor.Panel_CharacterList); // the list may be open for another slot
        Center.singleton.View.OpenPanel(DungeonEditor.Panel_CharacterList, data!.types); // the list shows only heroes of these types, who can stand in this slot
        MessageBroker.Default.Publish(new MessageEnum.OnSelectChatacter(OnChangeCallBack));
    }

    private void OnChangeCallBack(int selectID)
    {
        Center.singleton.View.ClosePanel(DungeonEditor.Panel_CharacterList);
        DungeonCharacters.Assign(data!, selectID);
    }

    private void ChangeHero(Action<DungeonCharacterInfo> change)
    {
        if (Info is { } info)
        {
            change(info);
            Center.singleton.Controller.ExecuteCommandAsync<Command_EditorChanged>(true); // there are unsaved changes
        }
    }
}

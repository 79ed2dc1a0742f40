using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>The panel for founding a guild, or for changing the settings of the player's guild.</summary>
public sealed class GuildCreateModifyPanel : UIBase_Panel
{
    private const int _createText = 80090;
    private const int nameLimitCount = 14;
    private const int noticeLimitCount = 200;
    private const int shortNameLimitCount = 4;

    private InputField _name = null!;
    private InputField _shortName = null!;
    private InputField _notice = null!;
    private Label _language = null!;
    private TabCtrl _joiningRuleTabs = null!;
    private int chooseLanguageIndex;
    private int chooseFlagIndex;

    /// <summary>How new members join: 1 at once, 2 by approval, 0 until the player has chosen.</summary>
    private int aReview;

    /// <summary>A copy of the player's guild from when its settings were shown, to find out what the player has changed; null for a new guild.</summary>
    private GUILD_INFO? aGuildInfo;

    /// <summary>Despite its name, only raised when the player has founded a guild.</summary>
    public event Action? CloseBtnClickEvent;

    private static GuildCreateCondition Rules => SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildList.Prefab.GuildCreateModifyPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _name = Controls.Get<InputField>("InputField_Name");
        Limit(_name, nameLimitCount, "Text_Limit1");
        _notice = Controls.Get<InputField>("InputField_Notice");
        Limit(_notice, noticeLimitCount, "Text_Limit3");
        _shortName = Controls.Get<InputField>("InputField_ShortName");
        _shortName.Changed.Add(TrimShortName);
        Limit(_shortName, shortNameLimitCount, "Text_Limit2");
        _language = Controls.Get<Label>("Txt_language");
        Controls.OnClick("Btn_LanguageChange", ChooseLanguage);
        Controls.OnClick("Btn_FlagReplace", ChooseFlag);
        Controls.OnClick("Button_Flag", ChooseFlag);
        ShowFlag(chooseFlagIndex);
        _joiningRuleTabs = Controls.Get("GO_Review").AddComponent<TabCtrl>();
        _joiningRuleTabs.InitTab("Btn_Review");
        _joiningRuleTabs.ItemClickEvent += (_, tab) =>
        {
            aReview = tab + 1;
            return true;
        };
        _name.Ended.Add(_ => ShowTip());
        _shortName.Ended.Add(_ => ShowTip());
        Controls.OnClick("Btn_CreateOrModify", OnCreateOrModifyClick);
        this.HearResult(SysMessageTypes.SMT_Guild_CREATE, ShowFoundingResult);
        this.HearResult(SysMessageTypes.SMT_Guild_ModifyInfo, ShowSavingResult);
    }

    /// <summary>Shows the panel for founding a guild.</summary>
    public void PrepareCreateMode()
    {
        ShowMode(_createText);
        CheckCreateOrModifyButtonCanClick();
    }

    /// <summary>Shows the current settings of the player's guild, to change them. Drops the player's earlier changes, except the joining rule.</summary>
    public void ShowModifyInfo()
    {
        const int editText = 80030;
        if (GuildSys.GetInstance().GuildData?.GuildMsgData is { } guild) // null for a moment after a new login
        {
            aGuildInfo = guild.Clone();
        }
        ReductionInfo();
        Controls.Get("GO_JoinSet").SetActive(true);
        ShowMode(editText);
    }

    /// <summary>Shows the settings from the last call of <see cref="ShowModifyInfo"/>, and drops the player's changes, except the joining rule.</summary>
    public void ReductionInfo()
    {
        if (aGuildInfo == null)
        {
            return;
        }
        _name.Text = aGuildInfo.Name;
        _shortName.Text = aGuildInfo.ShortName;
        _notice.Text = aGuildInfo.Notice;
        _language.Text = LanguageType.NameOf(aGuildInfo.LanguageType);
        var languageIndex = LanguageType.GetLanguage().IndexOf(_language.Text);
        chooseLanguageIndex = languageIndex < 0 ? chooseLanguageIndex : languageIndex;
        chooseFlagIndex = (int)aGuildInfo.WarFlagIndex;
        ShowFlag(chooseFlagIndex);
        var chosenReview = aReview;
        _joiningRuleTabs.SetSelectedTab(GuildSettingMgr.IsOpenToAll(aGuildInfo.Flag) ? 0 : 1);
        aReview = chosenReview; // selecting the tab has overwritten the player's choice
        ShowTip();
    }

    /// <summary>Whether the player can pay for a new guild; always true when changing settings. Greys out the button if not.</summary>
    public bool CheckCreateOrModifyButtonCanClick()
    {
        var canPay = aGuildInfo != null || PlayerSys.GetInstance().GetResource_Gemstone() >= Rules.CreatorCsot;
        Controls.Get<Image>("Btn_CreateOrModify").SetGrey(!canPay);
        return canPay;
    }

    /// <summary>Limits the length of an input field and shows the current length in a label.</summary>
    private void Limit(InputField field, int length, string counter)
    {
        var limit = field.AddComponent<InputCtrl>();
        limit.SetLimitLength(length);
        limit.OnLengthChangedEvent += Show;
        Show(0);

        void Show(int count) => Controls.Get<Label>(counter).Text = $"{count}/{length}";
    }

    /// <summary>Cuts off the short name at the first invalid character. A short name is a letter, followed by letters and digits.</summary>
    private void TrimShortName(string text)
    {
        var length = text != "" && char.IsAsciiLetter(text[0]) ? text.TakeWhile(char.IsAsciiLetterOrDigit).Count() : 0;
        if (length < text.Length)
        {
            _shortName.Text = text[..length];
        }
    }

    private void ChooseLanguage()
    {
        var languages = LanguageType.GetLanguage();
        var choice = UIMgr.instance.OpenPanel<GuildInfoChoosePanel>();
        choice.SetViewContent(Text(GuildSettingMgr.ChooseLanguageText), chooseLanguageIndex, languages);
        choice.OnConfirmButtonClickEvent += index =>
        {
            chooseLanguageIndex = index;
            _language.Text = languages[index];
        };
    }

    private void ChooseFlag()
    {
        var choice = UIMgr.instance.OpenPanel<ModifyFlagPanel>();
        choice.InitCurFlag(chooseFlagIndex);
        choice.OnSaveButtonClickEvent += index =>
        {
            chooseFlagIndex = index;
            ShowFlag(index);
        };
    }

    private void ShowFlag(int index) => Controls.Get<Image>("Img_Flag").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex((uint)index);

    /// <param name="text">Text id for the title of the panel and for its button.</param>
    private void ShowMode(int text)
    {
        Controls.Get<Label>("TitleTxt").Text = Text(text);
        Controls.Get("Btn_CreateOrModify").SetCaption(Text(text));
        var cost = aGuildInfo == null ? Rules.CreatorCsot : Rules.RenameCost;
        Controls.Get("GO_Cost").GetComponentInChildren<Label>(includeInactive: true)!.Text = cost.ToString();
    }

    /// <summary>Shows the price of renaming if the player has entered a new name or short name.</summary>
    private void ShowTip()
    {
        const int renameCostText = 80087;
        if (aGuildInfo == null)
        {
            return;
        }
        var isRenamed = HasChanged(_name, aGuildInfo.Name) || HasChanged(_shortName, aGuildInfo.ShortName);
        Controls.Get("Text_Tip").SetActive(isRenamed);
        Controls.Get<Label>("Text_Tip").Text = Text(renameCostText, Rules.RenameCost.ToString());

        static bool HasChanged(InputField field, string name) => field.Text != "" && field.Text != name;
    }

    private void OnCreateOrModifyClick()
    {
        const int askCreateText = 80092;
        if (!GuildSettingMgr.CheckInputIsRight(_name.Text, _shortName.Text, _language.Text))
        {
            return;
        }
        if (!CheckCreateOrModifyButtonCanClick())
        {
            Toast(SharedTexts.NeedsGems);
            return;
        }
        if (aGuildInfo != null)
        {
            GuildSettingMgr.ModifyGuildInfo(_name.Text, _shortName.Text, _language.Text, (uint)chooseFlagIndex, _notice.Text, aReview, aGuildInfo);
            return;
        }
        var tempNoticeTxt = _notice.Text == "" ? Text(Rules.GuildDesc) : _notice.Text; // the default notice of new guilds
        MessagePanelMgr.GetInstance().ShowInputPanel(StringId: -1, (isAgreed, _) =>
        {
            if (isAgreed)
            {
                GuildSys.GetInstance().CreateGuild(_name.Text, _shortName.Text, (int)LanguageType.GetType(_language.Text), (uint)chooseFlagIndex, tempNoticeTxt);
            }
        }, titleTextId: askCreateText, ResId: -(int)ResourceType.RT_Gem, resCount: Rules.CreatorCsot, isShow: false); // without an input field: only asks whether the player pays the gems
    }

    private void ShowFoundingResult(int result)
    {
        const int createdText = 80106;
        if (result != 0)
        {
            Toast(GuildRefusals.OfFounding(result));
            return;
        }
        Close(Immediately: true);
        CloseBtnClickEvent?.Invoke();
        GuildViewPanel.Enter(createdText);
    }

    private void ShowSavingResult(int result)
    {
        Toast(result == 0 ? Text(SharedTexts.Saved) : GuildRefusals.OfSettings(result));
        aReview = result == 0 ? aReview : 0; // a refused joining rule isn't sent again
        ShowModifyInfo();
    }
}

namespace Vantor.UI.CommonDialogBox;

/// <summary>The dialog in which the player enters a line of text, agrees to a price, or both.</summary>
public sealed class CommonInputPanel : UIBase_Input
{
    private InputField _InputField = null!;
    private InputCtrl _InputCtrl = null!;
    private EnterKey _enterKey = null!;
    private Label Text_Limit = null!;
    private Label text_Title = null!;
    private Func<string, string?>? CheckInputCallback;

    /// <summary>Maximum length of the text in bytes. A Chinese character takes two.</summary>
    private int _CharacterLimit;

    public delegate void InputPanelCallback(bool IsOK, string Text);

    /// <summary>Called when the player answers, or when another question replaces this one.</summary>
    private InputPanelCallback? OnInputPanelCallback;

    /// <summary>
    /// Checks the text when the player confirms it. The dialog stays open if this returns an error, and shows it. Set it after asking a question:
    /// <see cref="Ask"/> resets it.
    /// </summary>
    public Func<string, string?>? FindMistake { get; set; }

    /// <summary>Always true: other dialogs open on top of this one, and don't discard what the player has typed.</summary>
    public override bool StaysOpen => true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.CommonInputPanel_prefab;

    public override void OnCreate()
    {
        _InputField = Controls.Get<InputField>("InputField");
        _InputField.Submitted.Add(_ => DoClose(isOk: true));
        _InputCtrl = _InputField.Owner.GetOrAddComponent<InputCtrl>();
        _InputCtrl.OnLengthChangedEvent += OnLengthChanged;
        Text_Limit = Controls.Get<Label>("Text_Limit");
        text_Title = Controls.Get<Label>("Text_Title");
        Controls.OnClick("Button_OK", () => DoClose(isOk: true));
        _enterKey = Controls.Get("Button_OK").AddComponent<EnterKey>();
        Controls.OnClick("Button_Close", () => DoClose(isOk: false));
    }

    /// <summary>Selects the input field, so that the player can type at once.</summary>
    public override void OnShowed()
    {
        if (_InputField.IsActive)
        {
            Pointers.Selected = _InputField.Owner;
        }
    }

    /// <summary>
    /// Sets the callbacks of a new question. Call it last, after setting the texts and the price. If another question is still
    /// open, its callback is called with <c>IsOK</c> false.
    /// </summary>
    /// <param name="check">
    /// Checks the text while it is being typed. Returns the error to show above the field; null for none.
    /// </param>
    public void Ask(InputPanelCallback? callback, Func<string, string?>? check)
    {
        var formerCallback = OnInputPanelCallback;
        OnInputPanelCallback = callback;
        CheckInputCallback = check;
        FindMistake = null;
        formerCallback?.Invoke(IsOK: false, ""); // last, because it may ask another question
    }

    /// <summary>Sets the text that says what to type. A negative id hides it.</summary>
    public void SetText(int StringId) => Show(Controls.Get<Label>("Text_InputTitle"), StringId >= 0 ? Text(StringId) : null);

    /// <summary>Shows a question or an error above the field. An id of 0 hides it.</summary>
    public void ShowTitle(int titleTxtId) => Show(text_Title, titleTxtId > 0 ? Text(titleTxtId) : null);

    public void ShowTitle(string str) => Show(text_Title, str);

    /// <summary>Checks the typed text again with <see cref="FindMistake"/>, and shows the error. Hides the former error if there is none.</summary>
    public void UpdateMistake() => Show(text_Title, FindMistake?.Invoke(_InputField.Text));

    /// <summary>Shows the price and the icon of what it is paid in.</summary>
    /// <param name="ResId">Id of an item's icon. A negative id stands for a resource, such as -1 for gold.</param>
    /// <param name="resCount">The price; 0 for none.</param>
    public void ShowResIcon(int ResId, int resCount)
    {
        Controls.Get("GO_Res").SetActive(resCount > 0);
        var icons = UIResourcesMgr.GetInstance();
        Controls.Get<Image>("Image_Res").Sprite = ResId < 0 ? icons.GetResoucesIcon_Small_ById(-ResId) : icons.GetItemIcon(ResId);
        Controls.Get<Label>("Text_Count").Text = resCount.ToString();
    }

    /// <summary>Clears the text and limits its length in bytes. A Chinese character takes two.</summary>
    public void SetCharacterLimit(int Limit)
    {
        _CharacterLimit = Limit;
        _InputCtrl.SetLimitLength(Limit);
        _InputField.Text = "";
        Text_Limit.Text = $"0/{Limit}";
    }

    /// <summary>Despite its name, shows the input field and its limit if <paramref name="isShow"/> is true. Otherwise hides both.</summary>
    public void SetInputFieldHide(bool isShow)
    {
        _InputField.Owner.SetActive(isShow);
        Text_Limit.Owner.SetActive(isShow);
        _enterKey.Enabled = !isShow; // the input field handles the key itself
    }

    private static void Show(Label label, string? text)
    {
        label.Owner.SetActive(text != null);
        label.Text = text ?? "";
    }

    private void OnLengthChanged(int byteCount)
    {
        if (CheckInputCallback != null)
        {
            var error = CheckInputCallback(_InputField.Text);
            Show(text_Title, error);
        }
        Text_Limit.Text = $"{byteCount}/{_CharacterLimit}";
    }

    private void DoClose(bool isOk)
    {
        if (isOk && FindMistake?.Invoke(_InputField.Text) is { } mistake)
        {
            ShowTitle(mistake);
            _InputField.Focus(); // Enter has taken the focus away
            return;
        }
        var callback = OnInputPanelCallback;
        OnInputPanelCallback = null;
        Close();
        callback?.Invoke(isOk, _InputField.Text);
    }
}

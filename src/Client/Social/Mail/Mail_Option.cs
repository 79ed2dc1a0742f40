namespace Vantor.UI.Mail;

/// <summary>An answer of a survey. Who asks writes it, who is asked chooses it, and at last it shows its votes.</summary>
public sealed partial class Mail_Option : SkinPart
{
    private InputField text_Input = null!;
    private SceneObject go_Sel = null!;
    private int index;

    public event Action<int, bool>? OptionClickEvent;

    public event Action<int, string>? EditTextFinishEvent;

    /// <param name="partakeCount">How many were asked; above 0 the votes are shown.</param>
    /// <param name="isInvested">The player has answered. Like a result, that is marked and can't be changed.</param>
    public void InitOptionItem(int aIndex, string text, int count, int partakeCount, bool isInvested)
    {
        const int votes = 682034;
        index = aIndex;
        text_Input.SetQuietly(text);
        var isOver = partakeCount > 0 || isInvested;
        Controls.Get<Button>("Button_Sel").Enabled = !isOver;
        var reply = Controls.Get<Label>("Text_Reply");
        reply.Owner.SetActive(partakeCount > 0);
        reply.Text = Text(votes, $"{count}", $"{partakeCount}");
        go_Sel.SetActive(isOver || (text_Input.Enabled && text != ""));
    }

    /// <summary>The answer stands; a touch on it chooses it.</summary>
    public void SetUnEdit() => text_Input.Enabled = text_Input.GetComponent<Image>()!.Enabled = false;

    public void SelState() => go_Sel.SetActive(true);

    protected override void Created()
    {
        text_Input = Controls.Get<InputField>("Text_Input");
        go_Sel = Controls.Get("Image_Sel");
        text_Input.Changed.Add(text =>
        {
            go_Sel.SetActive(text != "");
            EditTextFinishEvent?.Invoke(index, text);
        });
        Controls.OnClick("Button_Sel", () =>
        {
            if (text_Input.Enabled)
            {
                text_Input.Focus();
                return;
            }
            go_Sel.SetActive(!go_Sel.ActiveSelf);
            OptionClickEvent?.Invoke(index, go_Sel.ActiveSelf);
        });
    }
}

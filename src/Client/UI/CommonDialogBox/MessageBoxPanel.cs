namespace Vantor.UI.CommonDialogBox;

/// <summary>The dialog that shows messages one after another. The player closes each of them.</summary>
public sealed class MessageBoxPanel : UIBase_Input
{
    private const float _minHeight = 90;
    private const float _topWithTitle = 88;
    private const float _topWithoutTitle = 36;

    /// <summary>The messages that haven't been closed yet. The first one is shown.</summary>
    private readonly Queue<(string Title, string Text, Action? Closed)> _messages = [];

    /// <summary>True, so that the dialog stays open when another one opens.</summary>
    public override bool StaysOpen => true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.CommonPanel.MessageBoxPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.Get("Btn_Close").AddComponent<EnterKey>();
    }

    /// <param name="closed">Called once, when this message has been closed.</param>
    public void Show(string title, string text, Action? closed)
    {
        if (closed == null && _messages.Any(message => message.Text == text))
        {
            return; // the player needn't read it twice
        }
        _messages.Enqueue((title, text, closed));
        if (_messages.Count == 1)
        {
            ShowFirst();
        }
    }

    /// <summary>Shows the next message and returns false. Returns true if there is none, so that the dialog closes.</summary>
    public override bool OnCloseQuery()
    {
        if (_messages.Count <= 1)
        {
            return true;
        }
        var first = _messages.Dequeue();
        ShowFirst();
        first.Closed?.Invoke();
        return false;
    }

    public override void OnClosed()
    {
        base.OnClosed();
        while (_messages.TryDequeue(out var message))
        {
            message.Closed?.Invoke();
        }
    }

    private void ShowFirst()
    {
        var (title, text, _) = _messages.Peek();
        Controls.Get<Label>("TitleTxt").Text = title;
        Controls.Get<Label>("Text_Message").Text = text;
        var band = Controls.Get("Image_TitleBand"); // behind the title
        band.SetActive(title != "");
        var column = band.Transform.Parent!.Owner.GetComponent<ColumnLayout>()!;
        column.Padding = column.Padding with { Top = title == "" ? _topWithoutTitle : _topWithTitle };
        Controls.FitScrollView("GO_Sheet", _minHeight);
    }
}

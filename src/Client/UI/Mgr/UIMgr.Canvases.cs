namespace Vantor.UI.Mgr;

/// <summary>The canvases: places on them, and the blocker that keeps touches away from all of them.</summary>
public sealed partial class UIMgr
{
    /// <summary>Seconds after which a block counts as forgotten: whatever it waited for isn't coming any more.</summary>
    private const double _longestBlock = 30;

    /// <summary>Effects are made in the world's units, of which this many of the interface's make one.</summary>
    private static readonly Vector3 _worldUnit = new(75, 75, 1);

    private SceneObject _BaseCanvas = null!;
    private Camera _UICamera = null!;
    private Vector3 EffectScale = Vector3.One;

    /// <summary>Minus the number of those who block.</summary>
    private int BlocksRaycastsNum;
    private double _lastBlock;

    public UICanvasScaler _UICanvasScaler { get; private set; } = null!;

    /// <summary>Where the account SDK shows its pages.</summary>
    public Transform VantorSDKCanvas { get; private set; } = null!;

    public SceneObject GetBaseCanvas() => _BaseCanvas;

    public Camera GetUICamera() => _UICamera;

    public Transform GetLayer(UILayer aLayer) => layerDict[aLayer];

    public void SetMainUIVisible(bool v) => layerDict[UILayer.Main].Owner.SetActive(v);

    public bool GetMainUIVisible() => layerDict[UILayer.Main].Owner.ActiveSelf;

    /// <summary>False asks for a block, true ends one. Who has blocked must end it, also when things go wrong.</summary>
    public void SetBlocksRaycasts(bool v)
    {
        BlocksRaycastsNum = Math.Min(BlocksRaycastsNum + (v ? 1 : -1), 0);
        _lastBlock = v ? _lastBlock : Time.RealNow;
        layerDict[UILayer.Block].Owner.SetActive(BlocksRaycastsNum < 0);
    }

    /// <summary>Touches reach the interface.</summary>
    public bool GetBlocksRaycasts() => !layerDict[UILayer.Block].Owner.ActiveSelf;

    /// <summary>The point of the interface under a point of the screen.</summary>
    public Vector2 GetUIPositionByScreenPos(Vector2 screenPos) => ((RectTransform)_BaseCanvas.Transform).FromScreen(screenPos);

    /// <summary>The point of the interface under which something in the world is seen.</summary>
    public Vector2 GetUIPosition(Vector3 worldPos)
    {
        var seen = Camera.Main!.WorldToScreenPoint(worldPos);
        return GetUIPositionByScreenPos(new Vector2(seen.X, seen.Y));
    }

    /// <summary>The scale for particles that are shown in the interface.</summary>
    public Vector3 GetEffectScale()
    {
        if (EffectScale == Vector3.One && _BaseCanvas.Transform.LocalScale.X != 1)
        {
            EffectScale = _worldUnit;
        }
        return EffectScale;
    }

    private void FindCanvases()
    {
        _BaseCanvas = Scene.Find(BaseCanvas.Name)!;
        _UICanvasScaler = _BaseCanvas.GetComponent<UICanvasScaler>()!;
        _UICamera = _BaseCanvas.GetComponent<Canvas>()!.Camera!;
        VantorSDKCanvas = _BaseCanvas.Transform.Find(BaseCanvas.SdkCanvas)!;
        foreach (var layer in Enum.GetValues<UILayer>())
        {
            if (_BaseCanvas.Transform.Find($"{layer}Canvas") is var canvas && canvas != null)
            {
                layerDict[layer] = canvas;
                canvas.Owner.SetActive(false);
            }
        }
    }

    /// <summary>
    /// Blocks while a panel opens or closes, unless touches are blocked already. True if there is a block to end. What lets
    /// touches pass mustn't take the one that the player is just making.
    /// </summary>
    private bool Block(UIBase panel)
    {
        var isFree = GetBlocksRaycasts() && !panel.LetsTouchesPass;
        if (isFree)
        {
            SetBlocksRaycasts(false);
        }
        return isFree;
    }

    private void Unblock(bool hasBlocked)
    {
        if (hasBlocked)
        {
            SetBlocksRaycasts(true);
        }
    }

    private void UnblockAll()
    {
        BlocksRaycastsNum = 0;
        layerDict[UILayer.Block].Owner.SetActive(false);
    }

    private void EndForgottenBlock()
    {
        if (BlocksRaycastsNum < 0 && Time.RealNow - _lastBlock > _longestBlock)
        {
            Log.Warning("Touches were blocked for too long");
            UnblockAll();
        }
    }
}

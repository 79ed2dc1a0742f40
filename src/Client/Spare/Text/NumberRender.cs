namespace Vantor.UI.Compents;

/// <summary>A plain number in the world, in one colour. Needs a renderer with the shader PlainNumber.</summary>
[ForContent]
public sealed class NumberRender : Component
{
    private static readonly PropertyId _width = "_ScaleX";
    private static readonly PropertyId _height = "_ScaleY";
    private static readonly PropertyId _tint = "_Tint";

    /// <summary>The characters that can be shown, with the codes by which the shader finds them in its texture.</summary>
    private static readonly Dictionary<char, int> NumPair = "0123456789*".Index().ToDictionary(static pair => pair.Item, static pair => pair.Index);

    /// <summary>
    /// Animates <see cref="color"/> and <see cref="localScale"/>. Without an animator, changes of them take effect only when
    /// the number is set.
    /// </summary>
    public Animator? anim;
    public Color color = Color.White;
    public Vector2 localScale = Vector2.One;

    private readonly PropertyBlock matBlock = new();

    public string number { get; private set; } = "0";

    public void Set(string num)
    {
        NumberGlyphs.EnsureTexture();
        number = num;
        var render = GetComponent<Renderer>()!;
        render.GetPropertyBlock(matBlock);
        matBlock.SetFloat("_NumCount", num.Length);
        matBlock.SetMatrix("_NumMatrix", GetNumMatrix(num));
        render.SetPropertyBlock(matBlock);
        UpdateMaterial();
    }

    /// <summary>Returns the codes of the text's characters for the shader, one after another in a matrix.</summary>
    public static Matrix4x4 GetNumMatrix(string num) => NumberGlyphs.Arrange(num, NumPair);

    /// <summary>Returns the last digits of a number, in reading order.</summary>
    public static List<float> GetNumList(int num, int length)
    {
        var digits = new List<float>(length);
        for (var power = (int)Math.Pow(10, length - 1); power > 0; power /= 10)
        {
            digits.Add(num / power % 10);
        }
        return digits;
    }

    protected override void Created()
    {
        if (anim == null)
        {
            anim = GetComponent<Animator>();
        }
    }

    protected override void LateFrame()
    {
        if (anim != null)
        {
            UpdateMaterial();
        }
    }

    private void UpdateMaterial()
    {
        var render = GetComponent<Renderer>()!;
        render.GetPropertyBlock(matBlock);
        matBlock.SetFloat(_width, localScale.X * Transform.WorldScale.X);
        matBlock.SetFloat(_height, localScale.Y * Transform.WorldScale.Y);
        matBlock.SetColor(_tint, color);
        render.SetPropertyBlock(matBlock);
    }
}

using Vantor.ContentBuilder;

return args switch
{
    ["preview", .. var rest] => Preview.Run(rest),
    ["check", var content] => SkinCheck.Run(content),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine(Preview.Usage);
    Console.Error.WriteLine(SkinCheck.Usage);
    return 2;
}

using Vantor.ContentBuilder;

return args switch
{
    ["preview", .. var rest] => Preview.Run(rest),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine(Preview.Usage);
    return 2;
}

using Desktop;

var options = PlayOptions.Read(args, out var fault);
if (options == null)
{
    Console.Error.WriteLine(fault);
    return 2;
}
if (options.Help)
{
    Console.WriteLine($"./play [options]\n\n{PlayOptions.HelpText}\n\nStages: {string.Join(", ", Stages.All.Select(s => s.Name))}");
    return 0;
}
return Play.Run(options);

Console.WriteLine("The game is not built yet.");

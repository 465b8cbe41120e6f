Console.WriteLine("The server is not built yet.");
